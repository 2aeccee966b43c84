import type { VisitFormAction } from '@/visits/state';
import { exampleForm, exampleResult, exampleVisit } from '@/visits/state/examples.fixture';
import { footerHint } from './footerHint';

const written: VisitFormAction = { type: 'set', patch: { reportText: 'درباره وکسترال صحبت شد' } };
const read: VisitFormAction[] = [
  written,
  { type: 'analyzeStart' },
  {
    type: 'analyzed',
    seconds: 2,
    r: exampleResult({ products: ['وکسترال'], reactions: { وکسترال: 'مثبت' }, summary: 'خوب بود' }),
  },
];
const photo: VisitFormAction = { type: 'uploadStart', key: 'u1', kind: 'image', name: 'a.jpg' };

type Judged = Parameters<typeof footerHint>[0];

/** As the footer of a doctor's visit says it after these steps. */
function hint(actions: VisitFormAction[], more: Partial<Judged> = {}) {
  const s = exampleVisit('doctor:17', ...actions);
  return footerHint({ s, data: exampleForm(), keptAt: null, type: null, ownIssues: [], uploads: 0, ...more });
}

test.each<[string, VisitFormAction[], Partial<Judged>?]>([
  ['گزارش را ضبط کنید یا بنویسید، یا «تکمیل دستی» را بزنید.', []],
  [
    'گزارش را ضبط کنید یا بنویسید، یا دست‌کم «خلاصه» را پر کنید.',
    [{ type: 'set', patch: { reviewOpen: true } }],
  ],
  ['در حال بارگذاری پیوست‌ها…', [written, photo]],
  ['پس از ثبت، گزارش تحلیل می‌شود و نتیجه برای مرور شما می‌آید.', [written]],
  [
    'بدون اینترنت: ویزیت در صف ارسال می‌ماند و پس از رسیدن به سرور، گزارش آن تحلیل می‌شود.',
    [written],
    { keptAt: 1 },
  ],
  ['در حال تحلیل؛ می‌توانید منتظر نمانید و ثبت کنید.', [written, { type: 'analyzeStart' }]],
  [
    'تحلیل انجام نشد؛ ثبت کنید تا پس از ثبت تحلیل شود، یا دوباره تلاش کنید.',
    [written, { type: 'analyzeStart' }, { type: 'analyzeFailed', error: 'نشد' }],
  ],
  [
    'گزارش پس از آخرین تحلیل تغییر کرده است؛ پس از ثبت دوباره تحلیل می‌شود.',
    [...read, { type: 'set', patch: { reportText: 'متن دیگر' } }],
  ],
  [
    'مانده: همراه دابل ویزیت، مبلغ',
    [...read, { type: 'set', patch: { double: true, doubleWith: null } }],
    {
      type: { spec: { fields: [{ key: 'f1', kind: 'money', label: 'مبلغ' }] } } as never,
      ownIssues: [
        { key: 'f1', text: 'کم است' },
        { key: 'f1', text: 'خالی است' },
      ],
    },
  ],
  ['بهتر است کامل شود: واکنش پزشک', [...read, { type: 'setReaction', p: 'وکسترال', r: '' }]],
  ['۲ پیوست', read, { uploads: 2 }],
])('%s', (text, actions, more = {}) => {
  expect(hint(actions, more)?.text).toBe(text);
});

test('nothing is said while the form data are missing, nor of uploads where nobody was there', () => {
  expect(hint([written], { data: undefined })).toBeNull();
  expect(hint([photo, { type: 'set', patch: { absent: true } }])).toBeNull();
});
