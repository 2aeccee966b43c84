import { StyleSheet } from 'react-native';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { Press } from '@/core/press';
import { T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import type { PlanCycle } from '@/day/CalendarData';
import { monthStatus } from '@/day/plans';

/** Such as "1405-08-w2" or "1405-08-h1". */
function cycleName({ key, kind }: PlanCycle): string {
  if (kind === 'week') return `هفته ${fa(key?.split('-w')[1])}`;
  return key?.endsWith('h1') ? 'نیمه اول' : 'نیمه دوم';
}

interface CycleStripProps {
  cycles: readonly PlanCycle[];
  /** The one that was asked for. */
  current: string | undefined;
  onDay: (day: string) => void;
}

/** The parts of a month that are planned one by one. */
export function CycleStrip({ cycles, current, onDay }: CycleStripProps) {
  const { c } = useTheme();
  const inks = { green: c.green, amber: c.amber, red: c.red } as Partial<Record<string, string>>;
  return (
    <Row wrap>
      {cycles.map((cycle) => {
        const { label, tone } = monthStatus(cycle.status);
        const on = cycle.key === current;
        return (
          <Press
            key={cycle.key}
            role="button"
            aria-label={`${cycle.label} · ${label}`}
            aria-selected={on}
            onPress={() => onDay(cycle.first)}
            style={[
              styles.cycle,
              { backgroundColor: c.surface, borderColor: on ? c.brand : c.line, borderWidth: on ? 2 : 1 },
            ]}
          >
            <T v="small" center bold={on}>
              {cycleName(cycle)}
            </T>
            <T v="xs" center color={inks[tone] ?? c.muted}>
              {label}
            </T>
          </Press>
        );
      })}
    </Row>
  );
}

const styles = StyleSheet.create({
  cycle: {
    flexGrow: 1,
    flexBasis: 76,
    minHeight: space.tap,
    justifyContent: 'center',
    paddingHorizontal: space.s2,
    paddingVertical: space.s1,
    borderRadius: radius.sm,
  },
});
