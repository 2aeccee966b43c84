import { soonItems } from './soonItems';

const nothing = { weak: [], themes: [] };
const due = [
  { name: 'سارا', why: ['افت امتیاز', 'اقدام عقب‌افتاده'] },
  { name: 'پویا', why: ['بدون ارزیابی'] },
];

test.each([
  [
    'reasons, with how many more',
    { double_soon: [], due, due_more: 3 },
    ['سارا: افت امتیاز؛ اقدام عقب‌افتاده', 'پویا: بدون ارزیابی', 'و 3 مدرپ دیگر'],
  ],
  ['somebody without a reason', { due: [{ name: 'سارا', why: null as unknown as string[] }] }, ['سارا']],
  ['ready texts before reasons', { double_soon: ['سارا: زود'], due }, ['سارا: زود']],
  ['nobody, whatever is said of more', { due_more: 3 }, []],
])('who needs a double visit soon: %s', (_, answer, items) => {
  expect(soonItems({ ...nothing, ...answer })).toEqual(items);
});
