import { reactionWords, type VisitFormState } from '@/visits/state';

const KINDS: Partial<Record<string, string>> = {
  in_person: 'حضوری',
  phone: 'تلفنی',
  data: 'ورود اطلاعات',
};

function visitLine({ absent, vtype, double, checkinNow, day, time, duration }: VisitFormState): string {
  const kind = absent ? 'پزشک حضور نداشت' : (KINDS[vtype] ?? '');
  const checkin = checkinNow ? 'اکنون' : `${day} ${time}`;
  const minutes = duration && `؛ مدت ${duration} دقیقه`;
  return `${kind}${double ? '، دابل ویزیت' : ''}؛ ورود: ${checkin}${minutes}`;
}

/** What the assistant is told of the visit on the form. */
export const chatDraft = (s: VisitFormState) => ({
  visit: visitLine(s),
  transcript: s.transcript || s.reportText,
  summary: s.summary,
  objections: s.objections.split('\n').flatMap((line) => line.trim() || []),
  followups: s.fus
    .filter(({ action }) => action)
    .map(({ action, days }) => (days ? `${action} (تا ${days} روز دیگر)` : action)),
  mi: s.mi.map(({ topic, detail }) => `${topic ?? ''}: ${detail}`),
  messages: s.messages,
  products: s.products,
  reaction: reactionWords(s),
});
