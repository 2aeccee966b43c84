import { StyleSheet } from 'react-native';
import { fa } from '@/core/format';
import { Card, CardHeader, Row } from '@/core/layout';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import type { HomeCoaching } from '../RepHome';

/** The dimension that needs practice; with a single one there is nothing to compare. */
export function weakest(dims: HomeCoaching['dims']): { name: string; score: number } | undefined {
  const scored = Object.entries(dims ?? {}).flatMap(([name, score]) =>
    score == null ? [] : [{ name, score }],
  );
  return scored.length > 1 ? scored.sort((one, two) => one.score - two.score)[0] : undefined;
}

/** What the rep's double visits were given. */
export function CoachingCard({ s: { n, avg, dims } }: { s: HomeCoaching }) {
  const { c } = useTheme();
  const weak = weakest(dims);
  return (
    <Card>
      <CardHeader title="ارزیابی دابل ویزیت‌های من" href="/coaching" />
      <Row style={styles.figures}>
        <T v="num">{avg == null ? '—' : fa(avg)}</T>
        <T v="small" muted style={styles.shrink}>{`از ۱۰۰ | میانگین ${fa(n)} ارزیابی`}</T>
      </Row>
      {weak && (
        <T v="small">
          {'نیازمند تمرین: '}
          <T v="small" bold color={c.amber}>
            {weak.name}
          </T>
          {` (${fa(weak.score)})`}
        </T>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({ figures: { alignItems: 'baseline' }, shrink: { flexShrink: 1 } });
