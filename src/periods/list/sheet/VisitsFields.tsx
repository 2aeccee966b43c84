import { StyleSheet, View } from 'react-native';
import { Button, Field } from '@/core/controls';
import { en, fa } from '@/core/format';
import { Row } from '@/core/layout';
import { T } from '@/core/text';
import { GRADES, gradeKey, gradeLabel } from '@/periods/model';

interface VisitsFieldsProps {
  /** The grades in use; the others keep their numbers unseen. */
  grades: readonly string[];
  visits: Record<string, string>;
  onChange: (grade: string, text: string) => void;
  onDefaults?: () => void;
}

/** How many visits a doctor of each grade needs in the period. */
export function VisitsFields({ grades, visits, onChange, onDefaults }: VisitsFieldsProps) {
  const used = grades.map(gradeKey);
  return (
    <>
      <Row wrap>
        <T v="label" style={styles.heading}>
          ویزیت لازم هر پزشک در دوره، به تفکیک گرید
        </T>
        {onDefaults && <Button small title="پیش‌فرض این طول دوره" onPress={onDefaults} />}
      </Row>
      <Row wrap style={styles.fields}>
        {GRADES.filter((grade) => used.includes(grade)).map((grade) => (
          <View key={grade} style={styles.field}>
            <Field
              label={gradeLabel(grade)}
              keyboardType="number-pad"
              maxLength={2}
              value={fa(visits[grade])}
              onChangeText={(text) => onChange(grade, en(text))}
            />
          </View>
        ))}
      </Row>
    </>
  );
}

const styles = StyleSheet.create({
  heading: { flexGrow: 1, flexShrink: 1, flexBasis: 180 },
  fields: { alignItems: 'flex-start' },
  field: { flexGrow: 1, flexBasis: 88, minWidth: 88 },
});
