import { StyleSheet, View } from 'react-native';
import { FollowUp } from '@/assistant';
import { api } from '@/core/client';
import { Button } from '@/core/controls';
import { Bullets } from '@/core/data';
import { Card } from '@/core/layout';
import { useAction } from '@/core/reads';
import { Banner, errorText, Loading } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { CoachingAnalysis } from '../types';
import { failureText, soonItems } from './soon';

const PATIENCE_MS = 180_000;

/** What the AI makes of the team's evaluations, when it is asked. Nothing of it is kept. */
export function CoachingAiCard() {
  const { c } = useTheme();
  const run = useAction(() => api.get<CoachingAnalysis>('/admin/coaching-ai', {}, PATIENCE_MS));
  const { data, isPending } = run;
  return (
    <Card tone="ai">
      <View>
        <T v="small" color={c.blue}>
          پیشنهاد هوشمند
        </T>
        <T v="title" role="heading">
          تحلیل هوشمند ارزیابی‌ها
        </T>
      </View>
      {isPending && <Loading label="در حال تحلیل ارزیابی‌های ۹۰ روز اخیر تیم…" />}
      {run.isError && (
        <Banner tone="red" icon="alert-circle-outline">
          {failureText(errorText(run.error))}
        </Banner>
      )}
      {data && <Findings of={data} />}
      {!isPending && !run.isError && !data && (
        <T muted>
          ضعیف‌ترین ابعاد و معیار‌های تیم در برابر شرکت، نکات کوچینگی که در چند ارزیابی تکرار شده، و مدرپ‌هایی که
          به‌زودی دابل ویزیت لازم دارند؛ از ارزیابی‌های نهایی ۹۰ روز اخیر.
        </T>
      )}
      <Button
        kind="primary"
        icon="lightning-bolt"
        title={data ? 'تحلیل تازه' : 'تولید تحلیل'}
        busy={isPending}
        onPress={() => run.mutate()}
      />
      {data?.about ? <FollowUp about={data.about} title="پرسش درباره این تحلیل" /> : null}
    </Card>
  );
}

function Findings({ of }: { of: CoachingAnalysis }) {
  const soon = soonItems(of);
  return (
    <>
      {of.note ? (
        <T v="small" muted>
          {of.note}
        </T>
      ) : null}
      <Section title="ضعف‌های تیم" items={of.weak} />
      <Section title="نکات تکراری کوچینگ" items={of.themes} />
      <Section title="دابل ویزیت به‌زودی" items={soon} />
      {soon.length === 0 && <T muted>بر پایه قاعده سامانه، مدرپی نیازمند دابل ویزیت فوری نیست.</T>}
      <T v="small" muted>
        نیاز به دابل ویزیت با قاعده سامانه تعیین می‌شود: امتیاز آخر در دو سطح پایین فرم، افت ۱۰ امتیاز یا
        بیشتر، اقدام توافق‌شده عقب‌افتاده، ارزیابی نشدن در ۹۰ روز یا گذشتن ۴۵ روز از آخرین ارزیابی؛ فقط مدرپ‌هایی
        که در ۳۰ روز اخیر ویزیت داشته‌اند.
      </T>
    </>
  );
}

function Section({ title, items }: { title: string; items: readonly string[] | null | undefined }) {
  if (!items?.length) return null;
  return (
    <View style={styles.section}>
      <T v="label">{title}</T>
      <Bullets items={items} />
    </View>
  );
}

const styles = StyleSheet.create({ section: { gap: space.s2 } });
