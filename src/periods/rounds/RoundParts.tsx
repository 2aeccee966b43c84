import { StyleSheet, View } from 'react-native';
import { jdate, num, pct, ratio } from '@/core/format';
import { Meter } from '@/core/kpi';
import { Row } from '@/core/layout';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { LineBadge } from '@/periods/cards';
import type { GradingRound, RoundRep } from './GradingRound';
import { shareOf, shareTone, whyNot } from './roundRules';

/** When a round is, and for whom. */
export const Dates = ({ r: { start, end, line } }: { r: GradingRound }) => (
  <Row wrap>
    <T v="small" muted>{`${jdate(start)} تا ${jdate(end)}`}</T>
    <LineBadge line={line} />
  </Row>
);

export function ReadOnlyWhy({ r, verb }: { r: GradingRound; verb: string }) {
  const why = whyNot(r, verb);
  return (
    why && (
      <T v="small" muted>
        {why}
      </T>
    )
  );
}

/** How far each rep is. */
export const RepList = ({ reps }: { reps: readonly RoundRep[] }) => (
  <View style={styles.reps}>
    {reps.map((one) => {
      const share = shareOf(one);
      return (
        <View key={one.rep.id} style={styles.rep}>
          <Row>
            <View style={styles.name}>
              <T numberOfLines={2}>{one.rep.name}</T>
              {!!one.rep.area && (
                <T v="xs" muted>
                  {one.rep.area}
                </T>
              )}
            </View>
            <T v="small" muted>
              {ratio(num(one.graded), num(one.targets))}
            </T>
            <T v="small" bold>
              {pct(share)}
            </T>
          </Row>
          <Meter frac={share} tone={shareTone(share)} />
        </View>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  reps: { gap: space.s3 },
  rep: { gap: space.s1 },
  name: { flex: 1 },
});
