import type { AnalysisOffer, PickBody } from '../AnalysisOffer';
import { rankText } from './card/offerTexts';
import { stateLine } from './card/stateLine';
import { exampleOffer } from './example.fixture';
import { type AnalysisPicks, firstPicks, pickBody } from './picks';
import { untilText } from './reviewTime';

const article = { action: 'ارسال مقاله', due_days: 0 };
const sample = { action: 'بردن نمونه', due_days: 7 };

test.each<[string, Partial<AnalysisPicks>, Partial<PickBody>]>([
  ['nothing', {}, {}],
  ['a follow-up taken out', { fus: [false, true] }, { followups: [sample] }],
  ['a product more', { extra: ['لیپیناب'] }, { products: ['Vextoral', 'لیپیناب'] }],
  [
    'an event with a type of its own',
    { events: [0], types: { 0: 'راندتیبل' } },
    { event_requests: [0], event_types: { 0: 'راندتیبل' } },
  ],
  [
    'requests, and the report as it was heard',
    { rank: true, medical: true, fixes: false },
    { request_rank: true, request_medical: true, apply_fixes: false },
  ],
])('a confirm after a change of %s', (_, picks, expected) => {
  expect(pickBody(exampleOffer, { ...firstPicks(exampleOffer), ...picks })).toEqual({
    followups: [article, sample],
    event_requests: [],
    event_types: {},
    request_rank: false,
    request_medical: false,
    apply_fixes: true,
    ...expected,
  });
});

test.each([
  ['2026-05-02T18:05:30', 'امروز ساعت ۱۸:۰۵'],
  ['2026-05-03 09:00', 'فردا ساعت ۰۹:۰۰'],
  ['2026-05-01T09:00', 'دیروز ساعت ۰۹:۰۰'],
  ['2026-05-04T09:00', 'دوشنبه ۱۴ اردیبهشت ساعت ۰۹:۰۰'],
])('until %s', (stamp, text) => {
  expect(untilText(stamp, '2026-05-02')).toBe(text);
});

test('the grade is said by product where the report does so', () => {
  expect(rankText(exampleOffer)).toBe('Vextoral: گرید فعلی ثبت نشده، طبق گزارش A');
  expect(rankText({ ...exampleOffer, stated_ranks: [] })).toBe('گرید فعلی ثبت نشده، طبق گزارش B');
});

test('the reason of a failed attempt ends inside the sentence', () => {
  const failed = {
    status: 'failed',
    attempts: 3,
    error: 'پاسخ نداد.',
    applied_fa: [],
  } as unknown as AnalysisOffer;
  expect(stateLine(failed, '2026-05-02')?.text).toBe('تحلیل پس از ۳ تلاش انجام نشد (پاسخ نداد).');
  expect(stateLine({ ...failed, status: 'queued' }, '2026-05-02')?.text).toMatch(
    /^تلاش قبلی انجام نشد \(پاسخ نداد\)؛/,
  );
});
