import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Field } from '@/core/controls';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { type Edit, removeCriterion, setCriterion } from './edits';
import type { CriterionRow } from './FormDraft';
import { Tiny } from './Tiny';

interface CriterionFieldProps {
  /** Id of the dimension's row. */
  dim: string;
  row: CriterionRow;
  at: number;
  /** The dimension has no other. */
  only: boolean;
  edit: (change: Edit) => void;
}

/** One of up to 80: typing draws only the one that is typed in. */
export const CriterionField = memo(function CriterionField(props: CriterionFieldProps) {
  const { dim, row, at, only, edit } = props;
  return (
    <Row gap={space.s1}>
      <T v="small" muted style={styles.number}>
        {fa(at + 1)}
      </T>
      <View style={styles.field}>
        <Field
          aria-label={`معیار ${fa(at + 1)}`}
          placeholder="معیار قابل مشاهده، مثلاً کشف نیاز پزشک"
          maxLength={120}
          value={row.label}
          onChangeText={(text) => edit(setCriterion(dim, row.id, text))}
        />
      </View>
      <Tiny
        icon="close"
        label="حذف معیار"
        disabled={only}
        onPress={() => edit(removeCriterion(dim, row.id))}
      />
    </Row>
  );
});

const styles = StyleSheet.create({
  number: { minWidth: 16 },
  field: { flex: 1 },
});
