import type { ChatAnswer, ChatScope } from '@/assistant/conversation/types';
import { num } from '@/core/format';
import type { Company } from '../company';
import { titleOf } from '../customers/customers';
import { kpiSpan } from '../figures/kpiPeriods';
import { repFigures } from '../figures/repFigures';
import type { Person } from '../people/people';

interface Reply {
  /** How long the assistant thinks. */
  seconds?: number;
  /** It fails with this text. */
  error?: string;
  /** The connection breaks before the answer arrives. */
  lost?: boolean;
  /** The kinds of data that it looked at: keys of `toolNames`. */
  tools?: string[];
  answer: Pick<ChatAnswer, 'answer' | 'sources' | 'suggested' | 'actions' | 'table' | 'blocked'>;
}

const LONG = Array.from({ length: 6 }, (_, month) =>
  [
    `${['فروردین', 'اردیبهشت', 'خرداد', 'تیر', 'مرداد', 'شهریور'][month]}:`,
    'پوشش پزشکان گرید A کمی بالاتر از ماه پیش بود، ولی ویزیت‌های عصر هنوز کمتر از برنامه است.',
    '',
    '1. ویزیت‌های انجام‌شده: ۱۱۸ از ۱۳۰',
    '2. پزشکان دیده‌نشده: ۹ نفر، بیشتر در ونک و تجریش',
    '3) پیگیری‌های باز: ۴ مورد',
    '- کاردیوزل: پرسش درباره قیمت نسخه داخلی سه بار تکرار شد.',
    '- لیپیناب: دو پزشک نمونه علمی تازه خواستند.',
    '* پرسیلا: MI تازه‌ای ثبت نشد.',
    'پیشنهاد: هفته اول را به پزشکانی بدهید که دو ماه است ندیده‌اید.',
  ].join('\n'),
).join('\n');

/** The words that a question may hold, and what the assistant says to it. The first that fits decides. */
const replies: [word: string, reply: (company: Company, person: Person) => Reply][] = [
  [
    'جدول',
    (company) => ({
      tools: ['visits', 'customer'],
      answer: {
        answer: 'دوازده پزشکی که بیش از همه از برنامه عقب افتاده‌اند:',
        sources: ['ویزیت‌های ۹۰ روز اخیر', 'تقویم'],
        suggested: ['برای این هفته چه برنامه‌ای پیشنهاد می‌کنی؟'],
        table: {
          title: 'پزشکان عقب‌افتاده',
          total: 12,
          columns: ['پزشک', 'شهر', 'یادداشت', 'روز از آخرین ویزیت'],
          rows: company.customers
            .slice(0, 12)
            .map((doctor, place) => [
              titleOf(doctor),
              place === 4 ? null : doctor.city,
              place === 1 ? 'گفت: "بعد از تعطیلات"' : place === 2 ? '=1+1' : null,
              96 - place * 5,
            ]),
        },
      },
    }),
  ],
  [
    'برنامه',
    (company, person) => {
      const doctor = company.customers.find(
        ({ type, reps }) => type === 'doctor' && reps.includes(person.id),
      );
      return {
        tools: ['followups', 'plan'],
        answer: {
          answer: 'پیشنهاد من این است که اول پیگیری باز را ببندید و فردا سری به مطب بزنید.',
          sources: ['پیگیری‌ها', 'برنامه ماه'],
          suggested: ['چرا فردا؟'],
          actions: [
            { type: 'add_followup', action: 'ارسال مقاله کاردیوزل', due_days: 3 },
            {
              type: 'plan_visit',
              days: 1,
              label: doctor && titleOf(doctor),
              customer: doctor && `doctor:${doctor.id}`,
            },
          ],
        },
      };
    },
  ],
  [
    'کامل',
    () => ({
      answer: { answer: LONG, sources: ['شاخص‌های ماه', 'گزارش فصل'], suggested: ['خلاصه‌اش چیست؟'] },
    }),
  ],
  ['خطا', () => ({ error: 'سرویس هوش مصنوعی پاسخ نداد؛ کمی بعد دوباره بپرسید.', answer: { answer: '' } })],
  ['قطع', () => ({ lost: true, answer: { answer: 'این پاسخ در راه گم شد، ولی در گفت‌وگو مانده است.' } })],
  ['صبر', () => ({ seconds: 60, answer: { answer: 'ممنون که صبر کردید.' } })],
  [
    'بیمار',
    () => ({
      answer: {
        answer:
          'درباره درمان یک بیمار مشخص نمی‌توانم نظر بدهم؛ پرسش را با Medical request به واحد پزشکی بفرستید.',
        blocked: true,
      },
    }),
  ],
];

/** `team`: whose visits it counts. */
export function answerTo(question: string, company: Company, person: Person, team: readonly Person[]): Reply {
  const found = replies.find(([word]) => question.includes(word));
  return (
    found?.[1](company, person) ?? {
      tools: ['visits', 'kpis'],
      answer: {
        answer: visitsOf(company, team),
        sources: ['ویزیت‌های ۳۰ روز اخیر', 'شاخص‌های ماه'],
        suggested: ['جدول پزشکان عقب‌افتاده را نشان بده', 'یک گزارش کامل بنویس'],
      },
    }
  );
}

function visitsOf(company: Company, team: readonly Person[]): string {
  const count = (when: 'now' | 'before') =>
    team.reduce((sum, rep) => sum + repFigures(company, rep, kpiSpan('30'), when).visits, 0);
  return `در ۳۰ روز اخیر ${num(count('now'))} ویزیت ثبت شده است؛ در ۳۰ روز پیش از آن ${num(count('before'))} ویزیت.`;
}

export function firstQuestions(isRep: boolean, { customer, about }: ChatScope): string[] {
  if (about) return ['مهم‌ترین نکته چیست؟', 'یک گزارش کامل بنویس', 'برای برنامه بعدی چه کنم؟'];
  if (customer) return ['برای ویزیت بعدی چه برنامه‌ای داشته باشم؟', 'آخرین ویزیت چه شد؟'];
  return isRep
    ? [
        'امروز اول به کدام پزشک سر بزنم؟',
        'جدول پزشکان عقب‌افتاده را نشان بده',
        'از ماه من یک گزارش کامل بنویس',
      ]
    : ['کدام مدرپ‌ها از هدف عقب‌اند؟', 'جدول پزشکان عقب‌افتاده را نشان بده', 'یک گزارش کامل از تیم بنویس'];
}
