import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { api, path } from '@/core/client';
import { Button, Chip } from '@/core/controls';
import { Row } from '@/core/layout';
import { useAction } from '@/core/reads';
import { errorText, Stale } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { useToast } from '@/core/toast';
import type { CustomerLine, GradesBody } from '../CustomerLine';
import { type GradeChoices, gradeItems, gradeNow, KOL } from './gradeChoices';

interface LineGradesProps {
  /** The doctor's number. */
  cid: number;
  line: CustomerLine;
  choices: GradeChoices | undefined;
  onChange: (choices: GradeChoices) => void;
}

/** Here a line's manager grades a doctor without a request. */
export function LineGrades({ cid, line, choices = {}, onChange }: LineGradesProps) {
  const toast = useToast();
  const [isOpen, setIsOpen] = useState(false);
  const end = () => {
    onChange({});
    setIsOpen(false);
  };
  const send = useAction(
    (body: GradesBody) => api.post<{ message: string }>(path('customers', 'doctor', cid, 'grades'), body),
    {
      invalidate: ['/customers', '/rep/home', '/admin', '/calendar', '/period'],
      refreshWhenUnsure: true,
      onSuccess: ({ message }) => {
        toast(message);
        end();
      },
    },
  );
  const items = gradeItems(line, choices);

  if (!isOpen)
    return (
      <View style={styles.start}>
        <Button small icon="star-check-outline" title="اصلاح گرید" onPress={() => setIsOpen(true)} />
      </View>
    );

  return (
    <View style={styles.column}>
      <Stale on={send.isPending} gap={space.s3}>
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
          busy={send.isPending}
          disabled={!items.length}
          onPress={() =>
            send.mutate({ line: line.line, items }, { onError: (error) => toast(errorText(error), 'red') })
          }
        />
        <Button small kind="ghost" title="انصراف" disabled={send.isPending} onPress={end} />
      </Row>
    </View>
  );
}

const styles = StyleSheet.create({
  start: { alignSelf: 'flex-start' },
  column: { gap: space.s3 },
  product: { gap: space.s1 },
});
