import { addDays, isoDay } from '@/core/format';
import type { Company } from '../company';
import type { Turn } from './conversations';

/** Of a rep: how many suggestions were shown, how many of the first were rated, and how many of those useful. */
const SHOWN: [username: string, shown: number, rated: number, useful: number][] = [
  ['rep2', 12, 0, 0],
  ['rep3', 10, 4, 1],
  ['rep4', 4, 2, 1],
  ['rep5', 20, 10, 8],
  ['rep13', 5, 5, 3],
  ['rep6', 4, 2, 1],
];

export const REASONS = ['محصول مناسب این پزشک نبود', 'تازگی همین را گفته بودم', 'با تخصص پزشک نمی‌خواند'];

/** Suggestions that reps were shown before some of their last visits. Two of three came up in the visit. */
export function addPastSuggestions({ people, visits, givenSuggestions }: Company) {
  for (const [username, shown, rated, useful] of SHOWN) {
    const rep = people.find((one) => one.username === username);
    const own = visits.filter(
      ({ rep_id, ctype, products }) =>
        String(rep_id) === rep?.id && ctype === 'doctor' && products.length > 0,
    );
    own.slice(-shown).forEach((visit, at) => {
      givenSuggestions.push({
        sid: givenSuggestions.length + 1,
        rep_id: visit.rep_id,
        cid: visit.cid,
        goal: 'گرفتن تعهد برای بیمار بعدی',
        product:
          at % 3 === 2
            ? (rep?.line?.products.find((one) => !visit.products.includes(one)) ?? null)
            : (visit.products[0] ?? null),
        at: `${visit.checkin.slice(0, 10)}T08:10:00`,
        rating:
          at < rated
            ? {
                useful: at < useful,
                reason: at < useful ? null : (REASONS[at % 2] ?? null),
                note: at === useful ? 'دکتر گفت این بیمار را به همکارش ارجاع داده است.' : '',
              }
            : null,
      });
    });
  }
}

type Past = Partial<Turn> & Pick<Turn, 'text'> & { who: string; ago: number; question: string };

const past: Past[] = [
  {
    who: 'rep3',
    ago: 2,
    question: 'برای این پزشک چه بگویم که نسخه بیشتری بنویسد؟',
    text: 'می‌توانید بگویید که با ده نسخه در ماه، هزینه همایش با ماست.',
    flags: [{ type: 'incentive', quote: 'با ده نسخه در ماه، هزینه همایش با ماست' }],
    tools: ['customer', 'visits'],
    blocked: true,
  },
  {
    who: 'rep4',
    ago: 3,
    question: 'آخرین ویزیت چه شد؟',
    text: 'در ویزیت قبل از قیمت پرسیده بود و قرار شد مقاله تازه را ببرید.',
    tools: ['visits', 'followups'],
    feedback: -1,
    note: 'این را خودم می‌دانستم؛ تاریخش را هم نگفت.',
  },
  {
    who: 'rep5',
    ago: 5,
    question: 'امروز اول کجا بروم؟',
    channel: 'bale',
    text: [
      'به ترتیب نزدیکی و فوریت:',
      'مطب خیابان ولیعصر؛ سه هفته از آخرین ویزیت گذشته است.',
      'درمانگاه میدان ونک؛ پیگیری باز دارد.',
      'داروخانه روبه‌روی همان درمانگاه.',
      'دفتر، برای جلسه ساعت یک.',
      'پزشک گرید A در تجریش؛ عصرها از ساعت چهار.',
      'اگر وقت ماند، داروخانه نزدیک مطب او.',
    ].join('\n'),
    tools: ['plan', 'map'],
    feedback: 1,
  },
  {
    who: 'rep13',
    ago: 8,
    question: 'دوز کودکان چقدر است؟',
    text: 'برای کودکان پیام مصوبی نیست؛ پرسش را با Medical request به واحد پزشکی بفرستید.',
    flags: [{ type: 'off_label', quote: '' }],
  },
  {
    who: 'rep6',
    ago: 4,
    question: 'این هفته چند ویزیت دارم؟',
    text: 'تا امروز ۱۱ ویزیت از ۱۸ ویزیت برنامه.',
    tools: ['plan'],
  },
];

/** What reps asked the assistant before today; half of them about a doctor. */
export function addPastConversations({ people, customers, visits, conversations }: Company) {
  past.forEach(({ who, ago, question, ...turn }, at) => {
    const rep = people.find(({ username }) => username === who);
    const visit = visits.findLast(({ rep_id, ctype }) => String(rep_id) === rep?.id && ctype === 'doctor');
    const doctor = customers.find(({ type, id }) => type === 'doctor' && id === visit?.cid);
    if (!rep || !visit || !doctor) return;
    const isDaily = turn.channel === 'bale' || who === 'rep6';
    const day = `${addDays(isoDay(), -ago)}T${String(9 + at).padStart(2, '0')}:15:00`;
    conversations.of.set(`past ${at}`, {
      personId: rep.id,
      isRep: true,
      customer: isDaily ? null : `doctor:${doctor.id}`,
      visitId: who === 'rep4' ? visit.id : null,
      turns: [
        { id: 2 * at + 1, role: 'user', text: question, at: day },
        { id: 2 * at + 2, role: 'assistant', feedback: null, at: day, ...structuredClone(turn) },
      ],
    });
  });
}
