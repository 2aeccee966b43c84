import type { Values } from '@/records/definitions';
import type { VisitEditBody } from '@/review/VisitDetail';
import { checkinError } from '@/visits/form/controller/checks';
import { exampleVisit } from '../example.fixture';
import { editBody, editOf, isCorrected, typedCheckin, type VisitEdit } from './editBody';
import { rebased } from './rebased';

const start = editOf(exampleVisit);
const after = (change: Partial<VisitEdit>, from = start) => editBody(from, { ...from, ...change });

test.each<[Partial<VisitEdit>, VisitEditBody]>([
  [{}, {}],
  [{ customer: { id: 'doctor:17', label: '' } }, { customer: 'doctor:17' }],
  [{ day: '2026-05-01' }, { checkin: '2026-05-01T09:05' }],
  [{ time: '9:30' }, { checkin: '2026-05-02T09:30' }],
  [{ time: '۹۳۰' }, { checkin: '2026-05-02T09:30' }],
  [{ time: '9.30' }, { checkin: '2026-05-02T09:30' }],
  // the field has shown the point as a Persian one
  [{ time: '9٫30' }, { checkin: '2026-05-02T09:30' }],
  [{ time: '905' }, {}],
  [{ duration: '' }, { duration: 0 }],
  [{ products: ['لیپیناب'] }, { products: ['لیپیناب'] }],
  [{ messages: [] }, { messages: [] }],
  [{ reactions: { Vextoral: 'مثبت', لیپیناب: '' } }, { reactions: { Vextoral: 'مثبت' } }],
  [{ reaction: 'منفی' }, {}],
  [
    { products: [], reaction: '' },
    { products: [], reaction: '' },
  ],
  [{ summary: '' }, { summary: '' }],
  [{ transcript: 'نه' }, { transcript: 'نه' }],
])('%j sends %j', (change, body) => {
  expect(after(change)).toEqual(body);
});

test('a visit without a duration or a reaction is left without them', () => {
  const bare = editOf({ ...exampleVisit, duration: null, reaction: null, reactions: null, products: null });
  expect(after({ summary: 'x' }, bare)).toEqual({ summary: 'x' });
});

test.each(['', '9', '12345', '9:', '24:00', '2560', '9-30'])('the time "%s" is none', (time) => {
  expect(checkinError(typedCheckin({ day: '2026-05-02', time }))).toBe('ساعت و دقیقه ورود را درست بنویسید.');
});

test('a time without a day is none', () => {
  expect(checkinError(typedCheckin({ day: '', time: '09:05' }))).not.toBeNull();
});

test.each<[string, Partial<VisitEdit>, Partial<VisitEdit>, VisitEditBody]>([
  [
    'the order of the products',
    { products: ['لیپیناب', 'Vextoral'] },
    {},
    { products: ['لیپیناب', 'Vextoral'] },
  ],
  [
    'a product, while another was taken off',
    { products: ['Vextoral', 'لیپیناب', 'پرسیلا'] },
    { products: ['لیپیناب'] },
    { products: ['لیپیناب', 'پرسیلا'] },
  ],
  [
    'the summary, while the products were put into another order',
    { summary: 'خلاصه' },
    { products: ['لیپیناب', 'Vextoral'] },
    { summary: 'خلاصه' },
  ],
  // a day and its hour are one moment
  [
    'the hour, while the day was changed',
    { time: '10:00' },
    { day: '2026-05-01' },
    { checkin: '2026-05-02T10:00' },
  ],
  [
    'how one product was taken, while another was given a reaction',
    { reactions: { Vextoral: 'منفی', لیپیناب: 'مثبت' } },
    { reactions: { Vextoral: 'مثبت', لیپیناب: 'مردد' } },
    { reactions: { Vextoral: 'منفی', لیپیناب: 'مردد' } },
  ],
])(
  'on a visit that was corrected elsewhere, a change of %s leaves that correction',
  (_, mine, theirs, body) => {
    const now = { ...start, ...theirs };
    expect(editBody(now, rebased(start, { ...start, ...mine }, now))).toEqual(body);
  },
);

test('a correction is found in a visit that leaves out its empty fields', () => {
  const own = [{ key: 'f1', label: 'شمار', text: '۸', value: 8 }];
  const isMade = (values: Values) => isCorrected({ ...exampleVisit, own }, { values });
  expect([isMade({ f1: 8, f2: null }), isMade({ f1: null, f2: null })]).toEqual([true, false]);
});
