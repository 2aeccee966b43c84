import { StyleSheet, View } from 'react-native';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import { gradeKey, gradeLabel } from '@/periods/model';

interface GradeChipsProps {
  label?: string;
  values: readonly (readonly [grade: string, n: number])[];
}

/** Grades with a number each. */
export function GradeChips({ label, values }: GradeChipsProps) {
  const { c } = useTheme();
  return (
    <Row wrap gap={space.s1}>
      {!!label && (
        <T v="small" muted>
          {label}
        </T>
      )}
      {values.map(([grade, n]) => (
        <View key={grade} style={[styles.pill, { borderColor: c.line }]}>
          <T v="xs" muted ltr={!!gradeKey(grade)}>
            {gradeLabel(grade)}
          </T>
          <T v="xs" bold>
            {fa(n)}
          </T>
        </View>
      ))}
    </Row>
  );
}

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    gap: space.s1,
    paddingHorizontal: 8,
    paddingVertical: 1,
    borderWidth: 1,
    borderRadius: radius.pill,
  },
});
