/** The kinds of fields. */
export const FIELD_KINDS = {
  text: { label: 'متن کوتاه', many: false },
  long_text: { label: 'متن بلند', many: false },
  number: { label: 'عدد', many: false },
  money: { label: 'مبلغ', many: false },
  date: { label: 'تاریخ', many: false },
  time: { label: 'ساعت', many: false },
  yes_no: { label: 'بله / خیر', many: false },
  choice: { label: 'انتخاب از فهرست', many: false },
  choices: { label: 'چند انتخاب از فهرست', many: true },
  product: { label: 'محصول', many: false },
  products: { label: 'چند محصول', many: true },
  customer: { label: 'مشتری', many: false },
  customers: { label: 'چند مشتری', many: true },
  person: { label: 'همکار', many: false },
  photo: { label: 'عکس', many: true },
  file: { label: 'فایل', many: true },
  voice: { label: 'گزارش صوتی', many: true },
  /** A text on the form: it holds no value. */
  note: { label: 'توضیح روی فرم', many: false },
} as const;

export type FieldKind = keyof typeof FIELD_KINDS;
