import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { fa, pct } from '@/core/format';
import { Press } from '@/core/press';
import { Badge } from '@/core/status';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { targetDone } from '@/day/targets';
import { Flags, type TeamKpiRow } from '@/desk/team';
import { type columnsFor, GAP, NAME_SHARE } from './columns';
import { RepDetail } from './RepDetail';
import { canSignIn } from './repGroups';

export interface RepRowProps {
  row: TeamKpiRow;
  columns: ReturnType<typeof columnsFor>;
  open: boolean;
  onToggle: (id: string) => void;
}

const described = (row: TeamKpiRow) =>
  `${row.rep.name}: ویزیت در برابر هدف ${fa(targetDone(row))} از ${fa(row.target ?? 0)}، پوشش ${pct(row.coverage)}، نامعتبر ${fa(row.invalid ?? 0)}`;

/** A rep beside the others; a tap shows the other figures, and draws only this row again. */
export const RepRow = memo(function RepRow({ row, columns, open, onToggle }: RepRowProps) {
  const { c } = useTheme();
  return (
    <View style={{ borderBottomWidth: 1, borderBottomColor: c.line2 }}>
      <Press
        role="button"
        aria-expanded={open}
        aria-label={described(row)}
        onPress={() => onToggle(String(row.rep.id))}
        style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      >
        <View style={[styles.name, { flex: NAME_SHARE }]}>
          <T v="small" bold numberOfLines={3} maxFontSizeMultiplier={1.1}>
            {row.rep.name}
          </T>
          <State row={row} />
        </View>
        {columns.map(({ label, share, cell }) => (
          <View key={label} style={{ flex: share }}>
            {cell(row)}
          </View>
        ))}
        <Icon name={open ? 'chevron-up' : 'chevron-down'} size={18} />
      </Press>
      {open && <RepDetail row={row} />}
    </View>
  );
});

/** What matters most about the rep, under the name. */
function State({ row }: { row: TeamKpiRow }) {
  if (!canSignIn(row)) return <Badge label="غیرفعال" tone="red" />;
  if (row.active !== false && row.flags?.length) return <Flags flags={row.flags} max={1} />;
  const text = row.active === false ? 'بدون فعالیت در این بازه' : row.rep.area;
  return text ? (
    <T v="xs" muted numberOfLines={2}>
      {text}
    </T>
  ) : null;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: GAP, paddingVertical: space.s3 },
  pressed: { opacity: 0.6 },
  name: { gap: 2 },
});
