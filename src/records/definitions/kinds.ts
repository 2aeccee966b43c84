interface KindDef {
  label: string;
  /** It holds a list. */
  many: boolean;
  /** It holds a number, and its bounds are numbers too. */
  numeric?: boolean;
  /** What it holds is chosen from one of the company's lists. */
  listed?: boolean;
  /** What it holds are uploads. */
  files?: boolean;
}

/**
 * The kinds of fields. After a new one `npm run types` names the tables that have to know it: how it is filled in, stored,
 * read, compared in a condition and given a default. What it shares with others stands in its line here.
 */
export const FIELD_KINDS = {
  text: { label: 'متن کوتاه', many: false },
  long_text: { label: 'متن بلند', many: false },
  number: { label: 'عدد', many: false, numeric: true },
  money: { label: 'مبلغ', many: false, numeric: true },
  date: { label: 'تاریخ', many: false },
  time: { label: 'ساعت', many: false },
  yes_no: { label: 'بله / خیر', many: false },
  choice: { label: 'انتخاب از فهرست', many: false, listed: true },
  choices: { label: 'چند انتخاب از فهرست', many: true, listed: true },
  product: { label: 'محصول', many: false },
  products: { label: 'چند محصول', many: true },
  customer: { label: 'مشتری', many: false },
  customers: { label: 'چند مشتری', many: true },
  person: { label: 'همکار', many: false },
  photo: { label: 'عکس', many: true, files: true },
  file: { label: 'فایل', many: true, files: true },
  voice: { label: 'گزارش صوتی', many: true, files: true },
  /** A text on the form: it holds no value. */
  note: { label: 'توضیح روی فرم', many: false },
} as const satisfies Record<string, KindDef>;

export type FieldKind = keyof typeof FIELD_KINDS;

/** What a table says of a kind; `other` for one that only the server knows: it may be newer than this build. */
export const ofKind = <Entry>(table: Record<FieldKind, Entry>, kind: FieldKind, other: Entry): Entry =>
  Object.hasOwn(table, kind) ? table[kind] : other;

const kindsWith =
  (what: 'numeric' | 'listed' | 'files') =>
  (kind: FieldKind): boolean => {
    const known: KindDef | undefined = FIELD_KINDS[kind];
    return known?.[what] === true;
  };

export const isNumeric = kindsWith('numeric');
export const isListed = kindsWith('listed');
/** Whether fields of the kind hold uploads. */
export const isFiles = kindsWith('files');
