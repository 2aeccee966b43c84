import { AiCard, AiSection } from '@/assistant';
import { T } from '@/core/text';
import type { CoachingAnalysis } from '../types';
import { soonItems } from './soonItems';

/** What the AI makes of the team's evaluations, when it is asked. */
export function CoachingAiCard() {
  return (
    <AiCard<CoachingAnalysis>
      title="تحلیل هوشمند ارزیابی‌ها"
      path="/admin/coaching-ai"
      waiting="در حال تحلیل ارزیابی‌های ۹۰ روز اخیر تیم…"
      invitation="ضعیف‌ترین ابعاد و معیار‌های تیم در برابر شرکت، نکات کوچینگی که در چند ارزیابی تکرار شده، و مدرپ‌هایی که به‌زودی دابل ویزیت لازم دارند؛ از ارزیابی‌های نهایی ۹۰ روز اخیر."
    >
      {(analysis) => <Findings of={analysis} />}
    </AiCard>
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
      <AiSection title="ضعف‌های تیم" items={of.weak} />
      <AiSection title="نکات تکراری کوچینگ" items={of.themes} />
      <AiSection title="دابل ویزیت به‌زودی" items={soon} />
      {soon.length === 0 && <T muted>بر پایه قاعده سامانه، مدرپی نیازمند دابل ویزیت فوری نیست.</T>}
      <T v="small" muted>
        نیاز به دابل ویزیت با قاعده سامانه تعیین می‌شود: امتیاز آخر در دو سطح پایین فرم، افت ۱۰ امتیاز یا
        بیشتر، اقدام توافق‌شده عقب‌افتاده، ارزیابی نشدن در ۹۰ روز یا گذشتن ۴۵ روز از آخرین ارزیابی؛ فقط مدرپ‌هایی
        که در ۳۰ روز اخیر ویزیت داشته‌اند.
      </T>
    </>
  );
}
