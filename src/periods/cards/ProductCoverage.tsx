import { StyleSheet, View } from 'react-native';
import { level } from '@/core/data';
import { fa, num } from '@/core/format';
import { Meter } from '@/core/kpi';
import { Row } from '@/core/layout';
import { T } from '@/core/text';
import { space } from '@/core/theme';

export interface CoverageRow {
  product: string;
  /** Presentations made, or in a plan. */
  done?: number | null;
  planned?: number | null;
  need: number;
  /** Doctors who need the product. */
  doctors: number;
}

interface ProductCoverageProps {
  rows?: readonly CoverageRow[] | null;
  /** What the presentations are: done, or in the plan. */
  word?: string;
  note?: string;
}

/** How many of the presentations that each product needs there are. */
export function ProductCoverage({ rows, word = 'انجام‌شده', note }: ProductCoverageProps) {
  if (!rows?.length) return null;
  return (
    <View style={styles.rows}>
      {rows.map((row) => {
        const value = row.done ?? row.planned ?? 0;
        const share = row.need ? value / row.need : 1;
        return (
          <View key={row.product} style={styles.row}>
            <Row>
              <T v="small" ltr numberOfLines={1} style={styles.name}>
                {row.product}
              </T>
              <T v="xs" muted>
                {`${num(value)} از ${num(row.need)} ارائه ${word} | ${fa(row.doctors)} پزشک`}
              </T>
            </Row>
            <Meter frac={Math.min(share, 1)} tone={level(share, 0.85, 0.6)} />
          </View>
        );
      })}
      {!!note && (
        <T v="small" muted>
          {note}
        </T>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  rows: { gap: space.s3 },
  row: { gap: space.s1 },
  name: { flex: 1 },
});
