import type { Visit } from '../VisitDetail';

/** A recorded visit with a short report, for tests. */
export const exampleVisit: Visit = {
  id: 7,
  ctype: 'doctor',
  cid: 17,
  rep_id: 105,
  vtype: 'in_person',
  checkin: '2026-05-02T09:05:40',
  created_at: '2026-05-02 09:20:00',
  duration: 15,
  lat: 35.7,
  lng: 51.4,
  products: ['Vextoral', 'لیپیناب'],
  messages: ['Vextoral: ایمنی'],
  reaction: 'مثبت',
  reactions: {},
  summary: 'راضی بود.',
  transcript: 'گفت راضی است.',
};
