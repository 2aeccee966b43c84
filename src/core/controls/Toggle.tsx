import { Pressable, StyleSheet, View } from 'react-native';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';

export interface ToggleProps {
  label: string;
  value: boolean;
  onChange: (value: boolean) => void;
  hint?: string;
}

export function Toggle({ label, value, onChange, hint }: ToggleProps) {
  const { c } = useTheme();
  return (
    <Pressable
      role="switch"
      aria-checked={value}
      aria-label={label}
      onPress={() => onChange(!value)}
      style={styles.row}
    >
      <View style={styles.text}>
        <T>{label}</T>
        {hint ? (
          <T v="xs" muted>
            {hint}
          </T>
        ) : null}
      </View>
      <View
        style={[
          styles.track,
          { backgroundColor: value ? c.blue : c.line, alignItems: value ? 'flex-end' : 'flex-start' },
        ]}
      >
        <View style={[styles.knob, { backgroundColor: c.surface }]} />
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s3, minHeight: space.tap },
  text: { flex: 1 },
  track: { width: 44, height: 26, borderRadius: 13, padding: 3 },
  knob: { width: 20, height: 20, borderRadius: 10 },
});
