import { fa } from '@/core/format';
import { ownOf } from '@/visits/sending';
import { hasContent, isUploading, needsAnalysis, transcriptsChanged } from '@/visits/state';
import { missingItems, suggestedItems } from '../controller/checks';
import type { VisitFormHandle } from '../controller/VisitFormHandle';

type Judged = Pick<VisitFormHandle, 's' | 'data' | 'keptAt' | 'type' | 'ownIssues' | 'uploads'>;

const listed = (items: readonly string[]) => items.join('، ');

interface Hint {
  text: string;
  isMissing?: boolean;
}

export const FILES_COMING: Hint = { text: 'در حال بارگذاری پیوست‌ها…' };

/** What the rep had better know before the visit is saved. */
export function footerHint(f: Judged): Hint | null {
  const { s, data, keptAt, type, ownIssues, uploads } = f;
  const { busy, error, result } = s.analysis;
  if (!s.customer) return { text: 'ابتدا مشتری را انتخاب کنید.' };
  if (!s.absent && isUploading(s)) return FILES_COMING;
  if (!data) return null;
  if (!hasContent(s))
    return {
      text: s.reviewOpen
        ? 'گزارش را ضبط کنید یا بنویسید، یا دست‌کم «خلاصه» را پر کنید.'
        : 'گزارش را ضبط کنید یا بنویسید، یا «تکمیل دستی» را بزنید.',
    };
  const needed = needsAnalysis(s);
  if (needed && error)
    return { text: 'تحلیل انجام نشد؛ ثبت کنید تا پس از ثبت تحلیل شود، یا دوباره تلاش کنید.' };
  if (busy) return { text: 'در حال تحلیل؛ می‌توانید منتظر نمانید و ثبت کنید.' };
  if (needed && result)
    return { text: 'گزارش پس از آخرین تحلیل تغییر کرده است؛ پس از ثبت دوباره تحلیل می‌شود.' };
  if (needed && keptAt !== null)
    return {
      text: 'بدون اینترنت: ویزیت در صف ارسال می‌ماند و پس از رسیدن به سرور، گزارش آن تحلیل می‌شود.',
    };
  if (needed) return { text: 'پس از ثبت، گزارش تحلیل می‌شود و نتیجه برای مرور شما می‌آید.' };

  const fields = ownOf(type);
  const lacking = new Set(ownIssues.map(({ key }) => fields.find((one) => one.key === key)?.label || key));
  const missing = [...missingItems(s), ...lacking];
  if (missing.length) return { text: `مانده: ${listed(missing)}`, isMissing: true };
  if (transcriptsChanged(s))
    return { text: 'متن پیام اصلاح شد؛ برای به‌روز شدن فیلد‌ها «تحلیل دوباره» را بزنید.' };
  const suggested = suggestedItems(s);
  if (suggested.length) return { text: `بهتر است کامل شود: ${listed(suggested)}` };
  return uploads ? { text: `${fa(uploads)} پیوست` } : null;
}
