import { extractBody, recordPart, visitBody, visitRequest } from '@/visits/sending';
import type { VisitFormState } from '@/visits/state';
import { analysedReport, exampleVisit } from '@/visits/state/examples.fixture';
import { extractBody as extractCheck } from './extract';
import { recordedVisit, visitPayload } from './payload';

const NOWHERE = { where: null, placeId: null, fixAt: null };
const THERE = {
  where: { lat: 35.7, lng: 51.4, accuracy: 12, trust: 'device' as const },
  placeId: 2,
  fixAt: '2026-05-02T09:30:00',
};

const type = {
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
  spec: { fields: [{ key: 'budget', kind: 'money' as const }], steps: [] },
};

const waited = {
  recordedAt: '2026-05-02T10:00:00',
  where: null,
  placeId: null,
  fixAt: null,
  reason: '',
  record: null,
};

describe('the server takes', () => {
  test.each<[string, VisitFormState, typeof NOWHERE | typeof THERE]>([
    ['a doctor with a reviewed report', exampleVisit('doctor:17', ...analysedReport), THERE],
    ['a report that nobody has read yet', exampleVisit('doctor:17', ...analysedReport.slice(0, 3)), THERE],
    ['an empty visit of a pharmacy', exampleVisit('pharmacy:4'), NOWHERE],
    [
      'a doctor who wasn’t there',
      exampleVisit('doctor:17', ...analysedReport, { type: 'set', patch: { absent: true } }),
      THERE,
    ],
    [
      'a call',
      exampleVisit('doctor:17', { type: 'set', patch: { vtype: 'phone', double: true, doubleWith: 3 } }),
      NOWHERE,
    ],
    [
      'a double visit',
      exampleVisit('doctor:17', { type: 'set', patch: { double: true, doubleWith: 3 } }),
      THERE,
    ],
    [
      'a typed time',
      exampleVisit('doctor:17', { type: 'set', patch: { checkinNow: false, time: '۷:۵' } }),
      NOWHERE,
    ],
    ['a visit that waited', { ...exampleVisit('center:2', ...analysedReport), offline: waited }, THERE],
  ])('%s', (_, s, proof) => {
    const body = visitBody(s, proof);
    expect(visitPayload.parse(body)).toEqual(body);
    const own = recordPart(type, { budget: '۱۲۰٬۰۰۰' }, s.absent);
    const request = visitRequest(body, own, s.clientId);
    expect(request.path).toBe('/records');
    expect(recordedVisit.parse(request.body)).toEqual(request.body);
    expect(extractCheck.parse(extractBody(s))).toEqual(extractBody(s));
  });
});
