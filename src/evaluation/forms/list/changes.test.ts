import type { EvalSpec } from '@/evaluation/EvalForm';
import { changes } from './changes';

type Dim = [key: string, label: string, weight: number, criteria: Record<string, string>];

const version = (title: string, levels: EvalSpec['levels'], ...dims: Dim[]) => ({
  title,
  spec: {
    levels,
    dims: dims.map(([key, label, weight, criteria]) => ({
      key,
      label,
      weight,
      criteria: Object.entries(criteria).map(([name, text]) => ({ key: name, label: text })),
    })),
  },
});

const older = version(
  'فرم',
  [
    [70, 'خوب'],
    [0, 'ضعیف'],
  ],
  ['d1', 'فروش', 20, { c1: 'کشف نیاز', c2: 'تعهد' }],
  ['d2', 'دانش', 50, { c3: 'دقت' }],
  ['d3', 'پیگیری', 30, { c4: 'گزارش' }],
);

test('everything that a new version changed is told, part by part', () => {
  const newer = version(
    'فرم تازه',
    [
      [75.5, 'خوب'],
      [0, 'ضعیف'],
    ],
    ['d2', 'دانش محصول', 50, { c3: 'دقت علمی', c2: 'تعهد' }],
    ['d1', 'فروش', 20.5, { c1: 'کشف نیاز' }],
    ['d5', 'ارتباط', 29.5, { c6: 'گوش دادن', c7: 'زبان بدن' }],
  );
  expect(changes(older, newer)).toEqual([
    'عنوان از «فرم» به «فرم تازه» تغییر کرد.',
    'نام بعد «دانش» به «دانش محصول» تغییر کرد.',
    'معیار «دقت» در «دانش محصول» به «دقت علمی» تغییر کرد.',
    'معیار «تعهد» به «دانش محصول» اضافه شد.',
    'وزن «فروش» از ۲۰ به ۲۰٫۵ رسید.',
    'معیار «تعهد» از «فروش» حذف شد.',
    'بعد «ارتباط» با وزن ۲۹٫۵ و ۲ معیار اضافه شد.',
    'بعد «پیگیری» حذف شد.',
    'سطح‌ها از «۷۰+ خوب، ضعیف» به «۷۵٫۵+ خوب، ضعیف» تغییر کرد.',
  ]);
});

test('another order is no change', () => {
  const { spec, title } = older;
  const turned = { title, spec: { dims: spec.dims.toReversed(), levels: spec.levels?.toReversed() } };
  expect(changes(older, turned)).toEqual([]);
});
