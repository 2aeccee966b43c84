import { StyleSheet, View } from 'react-native';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import type { EvalDimension } from '@/evaluation/EvalForm';
import type { EvalFields } from '../EvalFormHandle';
import { Criterion } from './Criterion';

interface DimSectionProps extends Pick<EvalFields, 'setScore' | 'setNote' | 'showMissing'> {
  dim: EvalDimension;
  /** The dimension's points so far. */
  got: number;
  scores: Record<string, number>;
  notes: Record<string, string>;
}

export function DimSection({ dim, got, scores, notes, ...rest }: DimSectionProps) {
  const { label, weight, criteria } = dim;
  const scored = criteria.filter(({ key }) => scores[key]).length;
  return (
    <View style={styles.box}>
      <Row>
        <T v="title" role="heading" style={styles.title}>
          {label}
        </T>
        <T v="small" muted>
          {scored === criteria.length
            ? `${fa(got)} از ${fa(weight)} امتیاز`
            : `${fa(scored)} از ${fa(criteria.length)} معیار`}
        </T>
      </Row>
      {criteria.map((one) => (
        <Criterion
          key={one.key}
          id={one.key}
          label={one.label}
          score={scores[one.key] ?? 0}
          note={notes[one.key] ?? ''}
          {...rest}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { gap: space.s4, paddingTop: space.s3 },
  title: { flex: 1 },
});
