import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSteps } from '@/core/data';
import { fa } from '@/core/format';
import { Press } from '@/core/press';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { TeamKpiRow } from '@/desk/team';
import { columnsFor, GAP, NAME_SHARE } from './columns';
import { RepRow, type RepRowProps } from './RepRow';
import { repGroups } from './repGroups';

/** The reps under each other; those who do nothing are folded away at the end. */
export function Compare({ rows }: { rows: readonly TeamKpiRow[] }) {
  const { c } = useTheme();
  const columns = columnsFor(useWindowDimensions().width);
  const [openId, setOpenId] = useState<string>();
  const [withOthers, setWithOthers] = useState(false);
  const { working, idle, inactive } = repGroups(rows);
  const others = [
    idle.length > 0 && `${fa(idle.length)} مدرپ بدون ویزیت و برنامه در این بازه`,
    inactive.length > 0 && `${fa(inactive.length)} مدرپ غیرفعال`,
  ].filter(Boolean);
  const toggle = (id: string) => setOpenId((now) => (now === id ? undefined : id));
  const shared = { columns, openId, onToggle: toggle };

  return (
    <View>
      <View style={[styles.head, { borderBottomColor: c.line }]}>
        <Heading label="مدرپ" share={NAME_SHARE} />
        {columns.map(({ label, share }) => (
          <Heading key={label} label={label} share={share} />
        ))}
        <View style={styles.chevron} />
      </View>
      <Rows rows={working} {...shared} />
      {others.length > 0 && (
        <Press
          role="button"
          aria-expanded={withOthers}
          onPress={() => setWithOthers(!withOthers)}
          style={styles.others}
        >
          <Icon name="account-clock-outline" size={18} color={c.amber} />
          <T v="small" color={c.amber} style={styles.text}>
            {others.join('، ')}
          </T>
          <Icon name={withOthers ? 'chevron-up' : 'chevron-down'} size={18} color={c.amber} />
        </Press>
      )}
      {withOthers && <Rows rows={[...idle, ...inactive]} {...shared} />}
    </View>
  );
}

interface RowsProps extends Pick<RepRowProps, 'columns' | 'onToggle'> {
  rows: readonly TeamKpiRow[];
  openId: string | undefined;
}

/** An admin has every rep of the company: they come a few at a time. */
function Rows({ rows, openId, ...shared }: RowsProps) {
  const drawn = useSteps(rows.length);
  return rows.slice(0, drawn).map((row) => {
    const id = String(row.rep.id);
    return <RepRow key={id} row={row} open={id === openId} {...shared} />;
  });
}

const Heading = ({ label, share }: { label: string; share: number }) => (
  <T v="xs" muted style={{ flex: share }}>
    {label}
  </T>
);

const styles = StyleSheet.create({
  head: { flexDirection: 'row', gap: GAP, paddingBottom: space.s2, borderBottomWidth: 1 },
  chevron: { width: 18 },
  others: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s2,
    minHeight: space.tap,
    paddingTop: space.s2,
  },
  text: { flex: 1 },
});
