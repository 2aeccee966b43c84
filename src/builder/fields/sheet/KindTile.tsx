import { StyleSheet } from 'react-native';
import { KIND_ICON } from '@/builder/parts';
import { Press } from '@/core/press';
import { Icon, T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import type { FieldKind } from '@/records/definitions';

interface KindTileProps {
  kind: FieldKind;
  label: string;
  on: boolean;
  onPress: () => void;
}

export function KindTile({ kind, label, on, onPress }: KindTileProps) {
  const { c } = useTheme();
  const color = on ? c.blue : c.ink;
  return (
    <Press
      role="radio"
      aria-checked={on}
      aria-label={label}
      onPress={onPress}
      style={[
        styles.tile,
        on
          ? { borderColor: c.blue, backgroundColor: c.blueSoft }
          : { borderColor: c.line, backgroundColor: c.surface },
      ]}
    >
      <Icon name={KIND_ICON[kind] ?? 'help-circle-outline'} size={18} color={color} />
      <T v="small" color={color} style={styles.label}>
        {label}
      </T>
    </Press>
  );
}

const styles = StyleSheet.create({
  tile: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s2,
    minHeight: space.tap,
    paddingHorizontal: space.s3,
    borderWidth: 1,
    borderRadius: radius.sm,
  },
  label: { flexShrink: 1 },
});
