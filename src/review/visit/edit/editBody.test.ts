import type { VisitEditBody } from '@/review/VisitDetail';
import { checkinError } from '@/visits/form/controller/checks';
import { exampleVisit } from '../example';
import { editBody, editOf, typedCheckin, type VisitEdit } from './editBody';

const start = editOf(exampleVisit);
const after = (change: Partial<VisitEdit>, from = start) => editBody(from, { ...from, ...change });

test.each<[Partial<VisitEdit>, VisitEditBody]>([
  [{}, {}],
  [{ customer: { id: 'doctor:17', label: '' } }, { customer: 'doctor:17' }],
  [{ day: '2026-05-01' }, { checkin: '2026-05-01T09:05' }],
  [{ time: '9:30' }, { checkin: '2026-05-02T09:30' }],
  [{ time: '۹۳۰' }, { checkin: '2026-05-02T09:30' }],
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
