import { StyleSheet } from 'react-native';
import { Press } from '@/core/press';
import { Icon, type IconName, T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';

interface SuggestionProps {
  text: string;
  onPress: () => void;
  icon?: IconName;
}

export function Suggestion({ text, onPress, icon = 'help-circle-outline' }: SuggestionProps) {
  const { c } = useTheme();
  return (
    <Press
      role="button"
      hitSlop={touch}
      onPress={onPress}
      style={({ pressed }) => [
        styles.chip,
        pressed
          ? { borderColor: c.teal, backgroundColor: c.tealSoft }
          : { borderColor: c.line, backgroundColor: c.surface },
      ]}
    >
      <Icon name={icon} size={18} color={c.teal} />
      <T v="small" style={styles.text}>
        {text}
      </T>
    </Press>
  );
}

const touch = { top: 3, bottom: 3 };

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s2,
    maxWidth: '100%',
    minHeight: 38,
    paddingVertical: space.s1,
    paddingHorizontal: space.s3,
    borderWidth: 1,
    borderRadius: radius.lg,
  },
  text: { flexShrink: 1 },
});
