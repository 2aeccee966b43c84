import { serverNow } from '@/core/client';
import { isoToDate } from '@/core/format';
import type { ToneName } from '@/core/theme';
import type { FormIssue } from '@/records/fields';
import {
  checkinIso,
  hasContent,
  isDoctor,
  mainReaction,
  miIncomplete,
  needsAnalysis,
  unsureTypes,
  type VisitFormState,
} from '@/visits/state';

/** The phone's clock may be a little behind; by the hour of a summer time, until the server has told the time. */
const AHEAD_MS = 300_000;
const SUMMER_MS = 3_600_000;

/** What is wrong with a typed check-in. `earliest` is the first moment that the server takes. */
export function checkinError(
  s: Pick<VisitFormState, 'checkinNow' | 'day' | 'time' | 'duration' | 'offline'>,
  earliest?: string | null,
  now = Date.now(),
): string | null {
  if (s.checkinNow) return null;
  const checkin = checkinIso(s);
  if (!checkin) return 'ساعت و دقیقه ورود را درست بنویسید.';
  const at = isoToDate(checkin).getTime();
  const isChecked = serverNow() !== undefined;
  if (at - now > AHEAD_MS + (isChecked ? 0 : SUMMER_MS)) return 'زمان ورود نمی‌تواند در آینده باشد.';
  // a visit that waited on the phone is late for no fault of the rep's
  if (earliest && !s.offline && at < isoToDate(earliest).getTime())
    return 'زمان ورود خارج از بازه مجاز ثبت است.';
  return null;
}

export const lacksCompanion = ({
  vtype,
  absent,
  double,
  doubleWith,
}: Pick<VisitFormState, 'vtype' | 'absent' | 'double' | 'doubleWith'>) =>
  vtype === 'in_person' && !absent && double && doubleWith === null;

/** What must still be filled in, by its Persian name. */
export function missingItems(s: VisitFormState): string[] {
  if (s.absent) return [];
  const missing: [boolean, string][] = [
    [lacksCompanion(s), 'همراه دابل ویزیت'],
    [s.guess !== null, 'بررسی محصول پیش‌فرض'],
    [s.mi.some(({ topic, detail }) => !topic && detail.trim()), 'موضوع MI'],
    [s.mi.some(({ topic, detail }) => topic && !detail.trim()), 'شرح MI'],
  ];
  return missing.flatMap(([isMissing, name]) => (isMissing ? [name] : []));
}

/** What had better be filled in. */
export function suggestedItems(s: VisitFormState): string[] {
  if (s.absent || !hasContent(s)) return [];
  const suggested: [boolean, string][] = [
    [s.analysis.result !== null && !s.products.length, 'محصول'],
    [unsureTypes(s).length > 0, 'کدام پیام ارائه شد'],
    [isDoctor(s) && mainReaction(s) === null, 'واکنش پزشک'],
  ];
  return suggested.flatMap(([isLacking, name]) => (isLacking ? [name] : []));
}

/** Why a visit can't be saved yet, and where the rep is led to. */
export interface SaveFault {
  text: string;
  tone: ToneName;
  opens?: 'review' | 'own';
  /** The rep is told once: the next tap saves. */
  asked?: string;
}

interface Judged {
  earliest?: string | null;
  ownIssues: readonly FormIssue[];
  /** A file isn't on the phone yet. */
  isCopying: boolean;
}

/** The first thing that keeps a visit from being saved. */
export function saveFault(s: VisitFormState, { earliest, ownIssues, isCopying }: Judged): SaveFault | null {
  if (!s.customer) return { text: 'ابتدا مشتری را انتخاب کنید.', tone: 'amber' };
  if (!s.absent && isCopying)
    return { text: 'بارگذاری پیوست‌ها هنوز تمام نشده است؛ چند لحظه صبر کنید.', tone: 'amber' };
  const failed = [...s.clips, ...s.atts].find(({ status }) => status === 'error');
  if (!s.absent && failed)
    return {
      text: `فایل «${failed.name}» فرستاده نشده است؛ «دوباره» را بزنید یا آن را حذف کنید.`,
      tone: 'red',
    };
  if (!hasContent(s))
    return {
      text: 'گزارش ویزیت خالی است؛ گزارش را ضبط کنید یا بنویسید، یا دست‌کم «خلاصه» را پر کنید.',
      tone: 'amber',
      opens: 'review',
    };
  const time = checkinError(s, earliest);
  if (time) return { text: time, tone: 'red' };
  if (lacksCompanion(s)) return { text: 'همراه دابل ویزیت را انتخاب کنید.', tone: 'red' };
  if (ownIssues[0]) return { text: ownIssues[0].text, tone: 'red', opens: 'own' };
  if (!s.absent && s.mi.some(miIncomplete))
    return { text: 'موضوع و شرح هر مورد MI را کامل کنید.', tone: 'red', opens: 'review' };
  const asked = `${s.customer.id}:${s.guess}`;
  if (!s.absent && s.guess !== null && s.guessAsked !== asked && !needsAnalysis(s))
    return {
      text: 'محصول پیش‌فرض از رتبه پزشک است؛ اگر درباره آن صحبت نشد عوض کنید، وگرنه دوباره ثبت را بزنید.',
      tone: 'amber',
      opens: 'review',
      asked,
    };
  return null;
}
