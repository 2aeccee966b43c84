import type { RecordType } from '@/records/definitions/types';
import type { ExtractResult } from '@/visits/state';
import type { Customer } from '../customers/customers';
import { gradeText } from '../customers/customers';
import { chipOf, objectionCategories, type ProductMessage, reactions } from '../customers/messages';
import type { Person } from '../people/people';

/** What the AI is given to read. */
export interface Report {
  text: string;
  /** Transcripts of voice clips by upload id; a clip that has none yet is heard now. */
  clips: { id: number; transcript: string }[];
  customer: Customer | undefined;
  person: Person;
  /** What may be said about the products. */
  productMessages: ProductMessage[];
  /** Chosen already. */
  products: string[];
  /** Of a visit type that the company made. */
  type: RecordType | undefined;
}

interface Reading {
  seconds?: number;
  /** It fails with this text; what was heard by then is kept. */
  error?: string;
  /** Instead of the usual answer. */
  instead?: Partial<ExtractResult>;
  more?: (report: Report, usual: ExtractResult) => Partial<ExtractResult>;
}

export const groupTypes = ['وبینار', 'جلسه علمی', 'راندتیبل'];

const events = [{ title: 'جلسه علمی برای دستیاران بخش', type: null, products: [], audience: 'دستیاران قلب' }];

/**
 * The words that a report may hold, typed or in a clip's transcript, and what the AI then finds. The first that
 * fits decides. Without one of them it finds the products that are named, or the line's first, and what was promised («قرار شد»).
 */
const readings: [word: string, reading: Reading][] = [
  ['خطا', { error: 'سرویس تحلیل پاسخ نداد؛ کمی بعد دوباره تلاش کنید.' }],
  ['خالی', { instead: {} }],
  ['صبر', { seconds: 60 }],
  [
    'دوباره',
    {
      more: (_, { products }) => ({
        products: products.slice(0, -1),
        summary: 'پزشک پس از توضیح دوم قانع شد و از هفته آینده تجویز می‌کند.',
      }),
    },
  ],
  ['رویداد', { more: () => ({ proposals: { events }, group_types: groupTypes }) }],
  [
    'عارضه',
    {
      more: (_, { transcript }) => ({
        compliance: [
          {
            type: 'adverse_event',
            label: 'عارضه دارویی',
            quote: transcript.slice(0, 80),
            note: 'گزارش عارضه باید ظرف ۲۴ ساعت به واحد پزشکی برسد.',
            severity: 'high',
            source: 'rule',
          },
        ],
      }),
    },
  ],
  ['کامل', { more: full }],
];

/** Everything that a report can hold. */
function full({ person, customer, type, productMessages }: Report): Partial<ExtractResult> {
  const line = person.line?.products ?? [];
  const [first = '', second = first] = line;
  const messages = productMessages.filter(({ product }) => product === first || product === second);
  const chips = [...new Map(messages.map((one) => [chipOf(one), one.category]))];
  return {
    products: line.slice(0, 2),
    messages_delivered: [...chips.map(([chip]) => chip), `${first}: کمک به بیماران کم‌درآمد`],
    message_cats: [...chips.map(([, category]) => category), 'price'],
    message_ids: messages.slice(0, 1).map(({ id }) => id),
    objections: ['قیمت بالا', 'گاهی در بازار نیست'],
    objection_cats: Object.keys(objectionCategories).slice(0, 2),
    objection_products: [first, second],
    reaction: 'علاقه‌مند',
    reactions: { [first]: 'مثبت', [second]: 'مردد' },
    summary: 'پزشک نتیجه درمان را خوب دانست، از قیمت گله کرد و مقاله مقایسه‌ای خواست.',
    duration_minutes: 25,
    mi: [{ topic: 'رقیب', detail: 'رقیب تا پایان ماه بسته اضافه رایگان می‌دهد.', product: first }],
    followups: [{ action: 'ارسال مقاله مقایسه‌ای', due_days: 3 }, { action: 'بردن نمونه علمی' }],
    medical_questions: ['مصرف همزمان با وارفارین چه خطری دارد؟'],
    compliance: [
      {
        type: 'quality_complaint',
        label: 'شکایت کیفی',
        quote: 'قرص‌ها در بلیستر شکسته بود',
        note: '',
        severity: 'medium',
        source: 'ai',
      },
    ],
    proposals: {
      events: [
        ...events,
        { title: 'وبینار فشار خون', type: 'وبینار', products: [first], audience: 'پزشکان عمومی' },
      ],
      stated_ranks: [{ product: first, rank: 'A+', kivos: gradeText(customer?.grades[first]) }],
    },
    missing: ['زمان ویزیت بعدی'],
    group_types: groupTypes,
    asr_fixes: [{ heard: 'کاردیو زل', fixed: first }],
    own: ownOf(type),
  };
}

/** What a report may say about the type's own fields. */
const ownOf = (type: RecordType | undefined) =>
  Object.fromEntries(
    (type?.spec.fields ?? []).flatMap(({ key, kind, fixed }): [string, unknown][] => {
      if (fixed) return [];
      return kind === 'yes_no' ? [[key, true]] : kind === 'number' ? [[key, 12]] : [];
    }),
  );

const heard = 'دکتر از نتیجه درمان راضی بود و گفت چند بیمار تازه را با آن شروع می‌کند.';

/** What the AI makes of a report, how long it takes, and whether it fails. */
export function read(report: Report): { seconds: number; error?: string; result: ExtractResult } {
  const parts = report.clips.map(({ id, transcript }) => ({ id, transcript: transcript || heard }));
  const transcript = [...parts.map((part) => part.transcript), report.text.trim()].filter(Boolean).join('\n');
  const line = report.person.line?.products ?? [];
  const named = line.filter((product) => transcript.includes(product));
  const products = named.length > 0 ? named : report.products.length > 0 ? [] : line.slice(0, 1);
  const about = products[0] ?? report.products[0];
  const promised = transcript.split(/[.؛\n]/).find((sentence) => sentence.includes('قرار شد'));
  const message = report.productMessages.find(({ product }) => product === about);
  const usual: ExtractResult = {
    products,
    messages_delivered: message ? [chipOf(message)] : [],
    message_cats: message ? [message.category] : [],
    message_ids: [],
    objections: [],
    reaction: reactions[0] ?? null,
    reactions: about ? { [about]: reactions[0] ?? '' } : {},
    summary: transcript.split(/[.\n]/)[0]?.slice(0, 200) ?? '',
    duration_minutes: null,
    mi: [],
    followups: promised ? [{ action: promised.trim() }] : [],
    medical_questions: [],
    compliance: null,
    proposals: {},
    transcript,
    parts,
  };
  const {
    seconds = 2,
    error,
    instead,
    more,
  } = readings.find(([word]) => transcript.includes(word))?.[1] ?? {};
  const result = (instead ?? { ...usual, ...more?.(report, usual) }) as ExtractResult;
  return { seconds, error, result: error ? usual : result };
}
