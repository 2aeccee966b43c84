import { localStamp } from '@/core/format';

/** A text about a product that reps may present; several can share a type. */
export interface ProductMessage {
  id: number;
  product: string;
  type: string;
  text: string;
  /** A key of `messageCategories`, or empty. */
  category: string;
  /** Each change makes another one. */
  version: number;
  updated_at: string | null;
  /** "kivos": from the older system. */
  source: string;
  /** Reps see it. */
  active: boolean;
}

export const messageCategories: Record<string, string> = {
  efficacy: 'اثربخشی',
  safety: 'ایمنی',
  price: 'قیمت و دسترسی',
};

export const objectionCategories: Record<string, string> = {
  price: 'قیمت',
  supply: 'کمبود در بازار',
  safety: 'عوارض',
  rival: 'مقایسه با رقیب',
};

export const reactions = ['مثبت', 'علاقه‌مند', 'خنثی', 'مردد', 'منفی'];

export const topics = ['رقیب', 'قیمت', 'موجودی بازار', 'بیمه', 'نسخه‌نویسی'];

type Row = [type: string, category: string, ...texts: string[]];

const rows: Record<string, Row[]> = {
  کاردیوزل: [
    [
      'اثربخشی',
      'efficacy',
      'فشار خون را در چهار هفته به طور میانگین ۱۲ میلی‌متر جیوه پایین می‌آورد.',
      'در بیماران دیابتی هم به همان اندازه مؤثر است.',
      'اثر آن در طول ۲۴ ساعت یکنواخت می‌ماند.',
    ],
    ['ایمنی', 'safety', 'در کارآزمایی دوازده‌ماهه ادم محیطی کمتر از ۲ درصد بود.'],
  ],
  لیپیناب: [
    ['اثربخشی', 'efficacy', 'LDL را تا ۴۸ درصد کم می‌کند.'],
    ['مقایسه', 'efficacy', 'Head-to-head trial: same LDL reduction with half the dose.'],
  ],
  درمالیا: [['روش مصرف', 'safety', 'شب‌ها لایه نازکی روی پوست خشک مالیده شود.']],
  آکنورا: [['اثربخشی', 'efficacy', 'در هشت هفته شمار ضایعات التهابی نصف می‌شود.']],
  نوروویس: [
    ['اثربخشی', 'efficacy', 'دفعات تشنج را در سه ماه نخست تا ۵۰ درصد کم می‌کند.'],
    ['ایمنی', 'safety', 'خواب‌آلودگی معمولاً پس از دو هفته از بین می‌رود.'],
  ],
  میگراوا: [['دسترسی', 'price', 'از این ماه زیر پوشش بیمه تأمین اجتماعی است.']],
};

export const makeMessages = (): ProductMessage[] =>
  Object.entries(rows)
    .flatMap(([product, types]) =>
      types.flatMap(([type, category, ...texts]) => texts.map((text) => ({ product, type, text, category }))),
    )
    .map((message, at) => ({
      id: at + 301,
      version: 1 + (at % 3),
      source: at % 2 ? 'panel' : 'kivos',
      active: true,
      updated_at: at % 4 === 3 ? null : localStamp(Date.now() - (20 + at) * 86_400_000),
      ...message,
    }));

/** Those that reps may present now. */
export const offeredMessages = ({ productMessages }: { productMessages: ProductMessage[] }) =>
  productMessages.filter(({ active }) => active);

/** What the app shows of a message as a choice. */
export const chipOf = ({ product, type }: Pick<ProductMessage, 'product' | 'type'>) => `${product}: ${type}`;

/** A product's texts as the app is told them. */
export const textsOf = (messages: ProductMessage[], of: string) =>
  messages
    .filter(({ product, active }) => active && product === of)
    .map(({ id, type, text }) => ({ id, type, text }));
