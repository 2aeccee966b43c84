import { StyleSheet, View } from 'react-native';
import { api } from '@/core/client';
import { Button, Field } from '@/core/controls';
import type { DoneReply } from '@/core/done';
import { en, fa } from '@/core/format';
import { Card, CardHeader, Row } from '@/core/layout';
import { useNewest, useTyped } from '@/core/newest';
import { readNewest, useAction } from '@/core/reads';
import { errorText } from '@/core/status';
import { T } from '@/core/text';
import { useToast } from '@/core/toast';
import type { EditorContext } from '../parts';
import type { TypeDetail } from '../TypeDetail';
import { typePath } from '../typePath';

/** How many records a month are expected of each rep of a line. They hold at once, without a publication. */
export function TargetsCard({ ctx }: { ctx: EditorContext }) {
  const { page, one } = ctx;
  const { code, counts, status } = one.type;
  const { targets } = one;
  if (!targets || !counts || status !== 'published') return null;
  const lines = one.type.lines.length > 0 ? one.type.lines : page.lines;
  return (
    <Card>
      <CardHeader title="هدف ماهانه هر مدرپ" />
      <T v="small" muted>
        شمار ماهانه این نوع برای هر مدرپ هر لاین؛ کنار عدد خود این نوع در صفحه مدرپ دیده می‌شود. خالی: بدون
        هدف.
      </T>
      {lines.map((line) => {
        const target = targets[line] || 0;
        if (page.level) return <LineTarget key={line} code={code} line={line} target={target} />;
        return <T key={line} v="small">{`${line}: ${target ? fa(target) : 'بدون هدف'}`}</T>;
      })}
    </Card>
  );
}

interface LineTargetProps {
  code: string;
  line: string;
  /** As stored; 0 for none. */
  target: number;
}

const DIGITS = 4;

const formOf = (target: number | null | undefined) => ({ text: target ? fa(target) : '' });

function LineTarget({ code, line, target }: LineTargetProps) {
  const toast = useToast();
  const stored = formOf(target);
  const typed = useTyped(stored);
  const lay = useNewest(stored, { text: `هدف ${line}` });
  const save = useAction(
    async () => {
      const { targets } = await readNewest<TypeDetail>(typePath(code));
      const { text } = lay(typed.changed, formOf(targets?.[line]), typed.known);
      return api.put<DoneReply>(typePath(code, 'target'), { line, target: Number(en(text)) });
    },
    { invalidate: ['/admin/types'], untilRead: true, onSuccess: ({ message }) => toast(message) },
  );
  return (
    <Row style={styles.row}>
      <View style={styles.field}>
        <Field
          label={line}
          keyboardType="number-pad"
          value={typed.form.text}
          onChangeText={(text) => typed.set({ text: fa(text.replace(/[^0-9۰-۹]/g, '').slice(0, DIGITS)) })}
        />
      </View>
      <Button
        small
        title="ذخیره"
        busy={save.isPending}
        onPress={() => save.mutate(undefined, { onError: (error) => toast(errorText(error), 'red') })}
      />
    </Row>
  );
}

const styles = StyleSheet.create({ row: { alignItems: 'flex-end' }, field: { flex: 1 } });
