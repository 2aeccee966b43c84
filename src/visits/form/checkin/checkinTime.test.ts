import type { VisitFormState } from '@/visits/state';
import { exampleVisit } from '@/visits/state/examples.fixture';
import { shownTime, timeLine } from './checkinTime';
import { visitDays } from './TimeRow';

const NOW = new Date('2026-05-02T10:15').getTime();
beforeEach(() => jest.useFakeTimers({ now: NOW }));
afterEach(() => jest.useRealTimers());

const arrival = { customer: 'doctor:17', lat: 1, lng: 1, accuracy: 5, trust: 'device' as const };
const offline = { recordedAt: '2026-05-01T18:00:20', where: null, fixAt: null, reason: '', record: null };

test.each<[string, [string, string], Partial<VisitFormState>]>([
  ['ورود ۰۹:۵۵ تا اکنون | مدت ۲۰ دقیقه', ['09', '55'], { duration: '20' }],
  [
    'ورود ۰۹:۴۰ (رسیدن به محل) | مدت ۱۵ دقیقه (پیش‌فرض)',
    ['09', '40'],
    { arrival: { ...arrival, at: '2026-05-02T09:40:30' } },
  ],
  [
    'ورود ۰۹:۴۰ (ثبت حضور) | مدت ۱۵ دقیقه (پیش‌فرض)',
    ['09', '40'],
    { arrival: { ...arrival, at: '2026-05-02T09:40:30', marked: true } },
  ],
  [
    'ورود: ۱۴۰۵/۰۲/۱۱ ۰۸:۰۵ | مدت — دقیقه',
    ['8', '05'],
    { checkinNow: false, day: '2026-05-01', time: '8:05', duration: '' },
  ],
  ['ورود ۱۷:۴۵ تا ۱۸:۰۰ (ثبت روی گوشی) | مدت ۱۵ دقیقه (پیش‌فرض)', ['17', '45'], { offline }],
])('%s', (line, shown, patch) => {
  const s = exampleVisit('doctor:17', { type: 'set', patch });
  expect(timeLine(s, NOW)).toBe(line);
  expect(shownTime(s, NOW)).toEqual(shown);
});

test('offers the days that the server takes, eight at most', () => {
  expect(visitDays('2026-05-02')).toEqual(['2026-05-02', '2026-05-01', '2026-04-30', '2026-04-29']);
  expect(visitDays('2026-05-02', '2026-04-20')).toHaveLength(8);
  expect(visitDays('2026-05-02', '2026-05-03')).toEqual([]);
});
