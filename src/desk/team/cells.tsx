import { StyleSheet, View } from 'react-native';
import { num, pct, ratio } from '@/core/format';
import { Meter } from '@/core/kpi';
import { T } from '@/core/text';
import { targetDone, type VisitTarget } from '@/day/targets';
import type { TeamKpiRow } from './TeamKpiRow';

const styles = StyleSheet.create({ cell: { gap: 4 } });

/** A rep's visits against the target, for a list. */
export function VisitsCell({ k }: { k: VisitTarget }) {
  const { visits, target, target_basis, target_other } = k;
  if (!target || target_basis === null) return <T v="small">{`${num(visits)}؛ بدون هدف`}</T>;
  const done = targetDone(k);
  const frac = done / target;
  return (
    <View style={styles.cell}>
      <T v="small">{ratio(num(done), num(target))}</T>
      <Meter frac={frac} tone={frac >= 1 ? 'ok' : frac >= 0.8 ? 'warn' : 'bad'} />
      {!!target_basis && target_basis !== 'capacity' && !!target_other && (
        <T v="xs" muted>{`+${num(target_other)} دیگر`}</T>
      )}
    </View>
  );
}

/** Of a rep's target doctors, the share who were visited. */
export function CoverageCell({ k }: { k: Pick<TeamKpiRow, 'coverage' | 'coverage_target'> }) {
  const target = k.coverage_target || 1;
  const frac = (k.coverage ?? 0) / target;
  return (
    <View style={styles.cell}>
      <T v="small">{pct(k.coverage)}</T>
      <Meter frac={frac} tone={frac >= 1 ? 'ok' : frac >= 0.6 / target ? 'warn' : 'bad'} />
    </View>
  );
}
