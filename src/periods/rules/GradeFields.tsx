import { StyleSheet, View } from 'react-native';
import { Field } from '@/core/controls';
import { en, fa } from '@/core/format';
import { Row } from '@/core/layout';
import { gradeLabel } from '@/periods/model';
import { readRate } from './readRate';

interface GradeFieldsProps {
  /** The grades that get a field, in order. */
  grades: readonly string[];
  /** As typed, by grade. */
  values: Record<string, string>;
  onChange: (grade: string, text: string) => void;
  /** What holds for a grade while its field is empty. */
  placeholders?: Record<string, string>;
  editable?: boolean;
  /** The numbers are visits a month: each says how often that is. */
  monthly?: boolean;
}

/** A number for each grade. */
export const GradeFields = ({
  grades,
  values,
  onChange,
  placeholders,
  editable = true,
  monthly,
}: GradeFieldsProps) => (
  <Row wrap style={styles.fields}>
    {grades.map((grade) => (
      <View key={grade} style={styles.field}>
        <Field
          label={gradeLabel(grade)}
          keyboardType="decimal-pad"
          maxLength={4}
          editable={editable}
          placeholder={placeholders?.[grade]}
          value={fa(values[grade])}
          hint={monthly ? everyText(values[grade]) : undefined}
          onChangeText={(text) => onChange(grade, en(text))}
        />
      </View>
    ))}
  </Row>
);

/** Nobody is due more than once a week. */
export function everyText(text: string | undefined): string | undefined {
  const rate = readRate(text);
  if (rate === null) return undefined;
  return rate > 0 ? `هر ${fa(Math.max(7, Math.round(30 / rate)))} روز` : 'بی‌سررسید';
}

const styles = StyleSheet.create({
  fields: { alignItems: 'flex-start' },
  field: { flexGrow: 1, flexBasis: 88, minWidth: 88 },
});
