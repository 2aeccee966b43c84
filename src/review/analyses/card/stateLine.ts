import { fa } from '@/core/format';
import type { ToneName } from '@/core/theme';
import type { AnalysisOffer } from '@/review/AnalysisOffer';
import { untilText } from '../reviewTime';

export const STATUS_TONE: Record<AnalysisOffer['status'], ToneName> = {
  queued: 'blue',
  running: 'blue',
  ready: 'amber',
  failed: 'red',
  confirmed: 'green',
  dismissed: 'neutral',
  auto: 'neutral',
};

interface StateLine {
  text: string;
  tone?: 'amber' | 'red';
}

/** How an analysis stands, in a sentence. One that waits for the viewer says it by what it offers. */
export function stateLine(a: AnalysisOffer, today: string): StateLine | null {
  // it ends up inside a sentence with a full stop of its own
  const why = a.error?.replace(/\.$/, '');
  const applied = (a.applied_fa ?? []).join('، ');
  switch (a.status) {
    case 'queued':
    case 'running':
      return {
        text: why
          ? `تلاش قبلی انجام نشد (${why})؛ کمی بعد خودکار دوباره تلاش می‌شود.`
          : 'گزارش این ویزیت در حال تحلیل است؛ چند دقیقه دیگر برای مرور آماده می‌شود.',
      };
    case 'failed': {
      const advice = a.can_retry ? ' «تلاش دوباره» را بزنید، یا گزارش را ویرایش کنید.' : '';
      return {
        text: `تحلیل پس از ${fa(a.attempts)} تلاش انجام نشد${why ? ` (${why})` : ''}.${advice}`,
        tone: 'red',
      };
    }
    case 'ready': {
      const until = a.closes_at ? ` تا ${untilText(a.closes_at, today)}` : '';
      return a.can_act ? null : { text: `منتظر مرور مدرپ${until}؛ پس از آن بخش توصیفی خودکار ثبت می‌شود.` };
    }
    case 'auto': {
      const recorded = applied ? `${applied} از تحلیل خودکار ثبت شد` : 'چیزی از آن ثبت نشد';
      return {
        text: `مدرپ تحلیل را در مهلت مرور نکرد؛ ${recorded}. پیگیری‌ها و درخواست‌های پیشنهادی کنار رفت.`,
        tone: 'amber',
      };
    }
    case 'confirmed':
      return { text: applied ? `ثبت‌شده از تحلیل: ${applied}` : 'چیزی از تحلیل به ویزیت افزوده نشد.' };
    case 'dismissed':
      return { text: 'مدرپ پیشنهاد‌های این تحلیل را نادیده گرفت.' };
    default:
      return null;
  }
}
