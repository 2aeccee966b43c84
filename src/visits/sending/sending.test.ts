import type { RecordType } from '@/records/definitions';
import { initialState, type VisitFormAction } from '@/visits/state';
import { analysedReport, exampleVisit } from '@/visits/state/examples.fixture';
import { visitBody } from './visitBody';
import { visitRequest } from './visitRequest';
import { formType, ownHoldsAttachments, ownIssues, ownSlot, recordPart } from './visitTypes';

const NOWHERE = { where: null, placeId: null, fixAt: null };
const THERE = {
  where: { lat: 35.7, lng: 51.4, accuracy: 12, trust: 'device' as const },
  placeId: 2,
  fixAt: '2026-05-02T09:30:00',
};

const type: RecordType = {
  code: 'campaign',
  class: 'event',
  base: 'visit',
  name: 'کمپین',
  icon: '',
  colour: 'blue',
  counts: null,
  version: 3,
  lines: [],
  sort: 1,
  spec: {
    fields: [
      { key: 'budget', kind: 'money', required: true },
      { key: 'customer', kind: 'customer', fixed: true, required: true },
    ],
    steps: ['customer', 'report', 'fields', 'checkin'].map((step) => ({ id: step, step })),
  },
};
const builtin = (code: string): RecordType => ({
  ...type,
  code,
  base: code,
  spec: { fields: [], steps: [] },
});
const defs = { version: 1, lists: {}, types: [type, builtin('visit'), builtin('double')] };

test('the body holds what the rep made of the report', () => {
  expect(visitBody(exampleVisit('doctor:17', ...analysedReport), THERE, 'راه بسته بود')).toMatchObject({
    place_id: 2,
    fix_at: '2026-05-02T09:30:00',
    reason: 'راه بسته بود',
    messages: ['وکسترال: ایمنی', 'پیامی دیگر'],
    message_cats: ['safety', 'other'],
    message_ids: [3],
    objections: ['گران است', 'در بازار نیست'],
    report_text: 'درباره وکسترال صحبت شد',
    reaction: 'مثبت',
    mi: [{ detail: 'ارزان شد' }],
    followups: [{ due_days: 180 }],
    transcripts: { 9: 'سلام' },
    request_medical: true,
    request_rank: true,
    analysed: true,
  });
});

test('a guessed product goes out only when no analysis is to come, and reactions only for doctors', () => {
  const text: VisitFormAction = { type: 'set', patch: { reportText: 'گزارش' } };
  expect(visitBody(exampleVisit('doctor:17', text), THERE)).toMatchObject({ products: [], analysed: false });
  expect(visitBody(exampleVisit('doctor:17'), THERE)).toMatchObject({
    products: ['وکسترال'],
    analysed: true,
  });
  expect(visitBody(exampleVisit('pharmacy:4', ...analysedReport), THERE)).toMatchObject({
    reaction: null,
    reactions: {},
  });
});

test.each([
  ['۲۰', 20],
  ['', 15],
])('a duration of "%s" is %d minutes', (duration, minutes) => {
  expect(visitBody({ ...initialState(), duration }, NOWHERE).duration).toBe(minutes);
});

test('a visit is recorded as the chosen type, or a built-in one when that was retired', () => {
  const codeOf = (code: string | null, isDouble: boolean, known = defs) =>
    formType(known, code, isDouble)?.code;
  expect(codeOf('campaign', true)).toBe('campaign');
  expect(codeOf('gone', false)).toBe('visit');
  expect(codeOf('double', false)).toBe('visit');
  expect(codeOf(null, true)).toBe('double');
  expect(codeOf(null, true, { ...defs, types: [builtin('visit')] })).toBe('visit');
  const body = visitBody(initialState(), NOWHERE);
  expect(visitRequest(body, recordPart(formType(undefined, null, false), {}, false), 'r1')).toEqual({
    path: '/visits',
    body,
  });
});

test('own fields are asked of a visit that took place, after the card that the type names', () => {
  expect(ownIssues(type, {}, false).map(({ key }) => key)).toEqual(['budget']);
  expect(ownIssues(type, {}, true)).toEqual([]);
  expect(recordPart(type, { budget: '12' }, true)?.values).toEqual({});
  const slotOf = (...steps: string[]) =>
    ownSlot({ ...type, spec: { fields: [], steps: steps.map((step) => ({ id: step, step })) } });
  expect(ownSlot(type)).toBe('report');
  expect([slotOf('checkin', 'fields'), slotOf('fields'), slotOf('checkin')]).toEqual([
    'checkin',
    'customer',
    'report',
  ]);
});

test('a photo counts as held in a field that shows by the default of another', () => {
  const fields: RecordType['spec']['fields'] = [
    { key: 'shelf', kind: 'yes_no', default: true },
    { key: 'photo', kind: 'photo', show_if: { field: 'shelf', op: '=', value: true } },
  ];
  const photo = [{ id: 7, name: 'قفسه.jpg', mime: 'image/jpeg' }];
  const shelf = { ...type, spec: { fields, steps: [] } };
  expect(ownHoldsAttachments(shelf, { photo }, false)).toBe(true);
  expect(ownHoldsAttachments(shelf, { photo, shelf: false }, false)).toBe(false);
});
