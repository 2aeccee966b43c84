import { StyleSheet, View } from 'react-native';
import { fa } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { T } from '@/core/text';
import type { EvalForm } from '@/evaluation/EvalForm';
import { EvalFormBody, usePreviewForm } from '@/evaluation/filling';
import { levelsOf, ScoreTotal } from '@/evaluation/scores';

interface PreviewProps {
  form: Pick<EvalForm, 'title' | 'version' | 'spec'>;
  close: () => void;
}

/** The form as its evaluators will see it, to be tried out. */
export function Preview({ form, close }: PreviewProps) {
  const f = usePreviewForm(form, close);
  const { total, level, scored, count } = f.score;
  const state = `${fa(scored)} از ${fa(count)} معیار`;
  return (
    <>
      <Card>
        <Row>
          <View style={styles.total}>
            {count > 0 && scored === count ? (
              <ScoreTotal total={total} level={level} levels={levelsOf(form.spec)} size="title" />
            ) : (
              <T bold>{scored > 0 ? `${state}؛ امتیاز پس از پاسخ به همه` : 'هنوز امتیازی نداده‌اید'}</T>
            )}
          </View>
          <T v="small" muted>
            {state}
          </T>
        </Row>
        <T v="small" muted>
          پیش‌نمایش همان چیزی است که سرپرست یا ارزیاب در دابل ویزیت می‌بیند؛ امتیاز‌های این صفحه جایی ذخیره
          نمی‌شود.
        </T>
      </Card>
      <EvalFormBody f={f} />
    </>
  );
}

const styles = StyleSheet.create({ total: { flex: 1 } });
