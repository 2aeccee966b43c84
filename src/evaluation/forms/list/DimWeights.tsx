import { StyleSheet, View } from 'react-native';
import { fa } from '@/core/format';
import { Meter } from '@/core/kpi';
import { Row } from '@/core/layout';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import type { EvalSpec } from '@/evaluation/EvalForm';

interface DimWeightsProps {
  spec: EvalSpec;
  /** With their criteria. */
  whole: boolean;
}

/** What the dimensions of a form count, and what is asked in each. */
export const DimWeights = ({ spec, whole }: DimWeightsProps) =>
  spec.dims.map(({ key, label, weight, criteria }) => (
    <View key={key} style={styles.dim}>
      <Row>
        <T v="small" numberOfLines={1} style={styles.label}>
          {label}
        </T>
        <T v="xs" muted>
          {`${fa(criteria.length)} معیار`}
        </T>
        <T v="small" bold>
          {fa(weight)}
        </T>
      </Row>
      <Meter frac={weight / 100} />
      {whole &&
        criteria.map((one) => (
          <T key={one.key} v="small" muted>
            {`• ${one.label}`}
          </T>
        ))}
    </View>
  ));

const styles = StyleSheet.create({
  dim: { gap: space.s1 },
  label: { flex: 1 },
});
