import { addDays, isoDay } from '@/core/format';
import type { EvalSpec } from '@/evaluation/EvalForm';
import type { Visit } from './visits';

/** An evaluation form with all that it ever was. */
export interface StoredForm {
  code: string;
  ctype: string;
  /** Null for all lines. */
  line: string | null;
  retired: boolean;
  /** The last number that a key took: keys aren't given twice. */
  lastKey: number;
  /** Oldest first; evaluations keep the one with which they began. */
  versions: StoredVersion[];
}

export interface StoredVersion {
  id: number;
  version: number;
  title: string;
  spec: EvalSpec;
  created_at: string;
  by_name: string;
}

const levels: [number, string][] = [
  [85, 'خیلی خوب'],
  [70, 'خوب'],
  [50, 'متوسط'],
  [0, 'نیازمند بهبود'],
];

type Rows = [label: string, weight: number, ...criteria: string[]][];

/** Keys count through the form, so that a version that only adds at the end keeps the others'. */
function specOf(rows: Rows): EvalSpec {
  let key = 0;
  return {
    scale: [1, 5],
    dims: rows.map(([label, weight, ...criteria]) => ({
      key: `d${++key}`,
      label,
      weight,
      criteria: criteria.map((text) => ({ key: `c${++key}`, label: text })),
    })),
    levels,
  };
}

const doctor: Rows = [
  ['آمادگی پیش از ویزیت', 20, 'هدف روشن برای ویزیت', 'آشنایی با سابقه پزشک'],
  ['مهارت‌های فروش', 40, 'کشف نیاز پزشک', 'ارائه پیام مصوب', 'پاسخ به اعتراض', 'گرفتن تعهد'],
  ['دانش محصول', 25, 'اطلاعات علمی درست', 'مقایسه با رقیب', 'استفاده از منابع'],
  ['پیگیری', 15, 'قرار ویزیت بعد', 'ثبت به‌موقع گزارش'],
];
const earlier: Rows = [
  ['آمادگی پیش از ویزیت', 30, 'هدف روشن برای ویزیت', 'شناخت پزشک'],
  ['مهارت‌های فروش', 45, 'کشف نیاز پزشک', 'ارائه پیام مصوب', 'پاسخ به اعتراض', 'گرفتن تعهد'],
  ['دانش محصول', 25, 'اطلاعات علمی درست', 'مقایسه با رقیب', 'استفاده از منابع'],
];
const neurologist: Rows = [
  ['ارتباط با پزشک', 25, 'شروع خوب', 'گوش دادن', 'زبان بدن', 'جمع‌بندی'],
  ['محتوای علمی', 75, 'دقت پیام', 'شواهد', 'پاسخ به پرسش علمی'],
];
const pharmacy: Rows = [
  ['موجودی و سفارش', 60, 'بررسی موجودی', 'پیشنهاد سفارش'],
  ['ارتباط با مسئول فنی', 40, 'معرفی محصول تازه', 'ثبت اطلاعات بازار'],
];

/** What a new form starts from. */
export const defaultSpec = specOf(doctor);

/** There is none for centres: there companions only say whether they went along. */
export function makeEvalForms(): StoredForm[] {
  const form = (
    code: string,
    ctype: string,
    line: string | null,
    versions: [version: number, title: string, rows: Rows][],
    retired = false,
  ): StoredForm => ({
    code,
    ctype,
    line,
    retired,
    lastKey: 40,
    versions: versions.map(([version, title, rows], at) => ({
      id: at + 1,
      version,
      title,
      spec: specOf(rows),
      created_at: `${addDays(isoDay(), -60 * (versions.length - at))} 09:15:00`,
      by_name: 'مهسا کیانی',
    })),
  });
  const title = 'فرم ارزیابی ویزیت (همراهی سرپرست)';
  return [
    form('doctor', 'doctor', null, [
      [1, 'فرم همراهی', earlier],
      [2, title, earlier],
      [4, title, doctor],
    ]),
    form('doctor-cns', 'doctor', 'CNS', [[1, 'فرم ویزیت متخصصان اعصاب', neurologist]]),
    form('pharmacy', 'pharmacy', null, [[1, 'فرم ویزیت داروخانه', pharmacy]]),
    form('doctor-derma', 'doctor', 'Derma', [[1, 'فرم قدیمی پوست', earlier]], true),
  ];
}

export const currentOf = ({ versions }: StoredForm): StoredVersion => {
  const last = versions.at(-1);
  if (!last) throw new Error('a form without a version');
  return last;
};

/** The form for a double visit: that of its line, or the one for all lines. */
export function formFor(forms: StoredForm[], { ctype, line }: Visit): StoredForm | undefined {
  const active = forms.filter((form) => !form.retired && form.ctype === ctype);
  return active.find((form) => form.line === line) ?? active.find((form) => form.line === null);
}
