import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Chip } from '@/core/controls';
import { useFailToast } from '@/core/done';
import { Row } from '@/core/layout';
import { useNewest } from '@/core/newest';
import { Stale } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import type { CustomerLine } from '../CustomerLine';
import { type GradeChoices, gradeItems, gradeNow, gradesOf, KOL } from './gradeChoices';
import type { Grading } from './useGrading';

interface LineGradesProps {
  line: CustomerLine;
  choices: GradeChoices | undefined;
  onChange: (choices: GradeChoices) => void;
  /** Shared by all lines: the sheet around them knows of a running save. */
  grading: Grading;
}

/** Here a line's manager grades a doctor without a request. */
export function LineGrades(props: LineGradesProps) {
  const [isOpen, setIsOpen] = useState(false);
  if (isOpen) return <Editor {...props} onEnd={() => setIsOpen(false)} />;
  return (
    <View style={styles.start}>
      <Button small icon="star-check-outline" title="اصلاح گرید" onPress={() => setIsOpen(true)} />
    </View>
  );
}

function Editor({ line, choices = {}, onChange, grading, onEnd }: LineGradesProps & { onEnd: () => void }) {
  const fail = useFailToast();
  const end = () => {
    onChange({});
    onEnd();
  };
  const isSending = grading.pending.some((one) => one.line.line === line.line);
  const items = gradeItems(line, choices);
  const names = Object.fromEntries(line.line_products.map((product) => [product, product]));
  const lay = useNewest(gradesOf(line), names);
  const itemsFor = (now: CustomerLine) => {
    // refuses where a colleague has given one of them another grade
    lay(Object.fromEntries(items.map(({ product }) => [product, choices[product] ?? ''])), gradesOf(now));
    return gradeItems(now, choices);
  };

  return (
    <View style={styles.column}>
      <Stale on={isSending} gap={space.s3}>
        {line.line_products.map((product) => (
          <View key={product} role="group" aria-label={product} style={styles.product}>
            <T v="small" ltr>
              {product}
            </T>
            <Row wrap>
              {[...line.scale, KOL].map((grade) => (
                <Chip
                  key={grade}
                  ltr
                  label={grade}
                  on={grade === (choices[product] ?? gradeNow(line, product))}
                  onPress={() => onChange({ ...choices, [product]: grade })}
                />
              ))}
            </Row>
          </View>
        ))}
      </Stale>
      <Row>
        <Button
          small
          kind="primary"
          title="ثبت گرید"
          busy={isSending}
          disabled={!items.length}
          onPress={() => grading.mutate({ line, itemsFor }, { onSuccess: end, onError: fail })}
        />
        <Button small kind="ghost" title="انصراف" disabled={isSending} onPress={end} />
      </Row>
    </View>
  );
}

const styles = StyleSheet.create({
  start: { alignSelf: 'flex-start' },
  column: { gap: space.s3 },
  product: { gap: space.s1 },
});
