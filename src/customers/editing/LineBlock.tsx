import { StyleSheet, View } from 'react-native';
import { Field } from '@/core/controls';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import type { CustomerLine } from '../CustomerLine';
import { isBadVisits } from './editForm';
import { type GradeChoices, KOL } from './gradeChoices';
import { LineGrades } from './LineGrades';
import { lineName } from './lineName';
import type { Grading } from './useGrading';

interface LineBlockProps {
  line: CustomerLine;
  canEdit: boolean;
  visits: string | undefined;
  onVisits: (text: string) => void;
  grades: GradeChoices | undefined;
  onGrades: (choices: GradeChoices) => void;
  grading: Grading;
}

/** How a product line grades a doctor, and how often it wants to visit. */
export function LineBlock({ line, canEdit, visits, onVisits, grades, onGrades, grading }: LineBlockProps) {
  const { badge, grade, products, by_grade, line_products } = line;
  return (
    <View style={styles.column}>
      <Row wrap>
        <T bold>{lineName(line)}</T>
        {badge ? (
          <Badge ltr tone={grade === KOL ? 'red' : 'blue'} label={badge} />
        ) : (
          <Badge label="بدون گرید" />
        )}
      </Row>
      {products.length > 0 && (
        <T v="small" muted>
          {products.map((one) => `${one.product} ${one.grade}`).join(' · ')}
        </T>
      )}
      {canEdit && (
        <Field
          label={`ویزیت در ماه، استثنا (خالی: از روی گرید، ${fa(by_grade)} بار)`}
          keyboardType="decimal-pad"
          error={isBadVisits(visits) ? 'عددی بین ۰ و ۳۱ بنویسید.' : null}
          value={fa(visits)}
          onChangeText={onVisits}
        />
      )}
      {canEdit && line_products.length > 0 && (
        <LineGrades line={line} choices={grades} onChange={onGrades} grading={grading} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ column: { gap: space.s2 } });
