import { addDays } from '@/core/format';
import { foldLimit } from './fold';

const persian = new Intl.DateTimeFormat('en-u-ca-persian-nu-latn', {
  year: 'numeric',
  month: 'numeric',
  day: 'numeric',
  timeZone: 'Asia/Tehran',
});

function dateOf(day: string) {
  const parts = persian.formatToParts(new Date(`${day}T12:00`));
  const of = (type: string) => Number(parts.find((part) => part.type === type)?.value);
  return { year: of('year'), month: of('month'), day: of('day') };
}

test('the running month stays in view from its first day on', () => {
  for (let today = '2025-03-20'; today < '2030-04-01'; today = addDays(today, 13)) {
    const { year, month } = dateOf(today);
    const limit = foldLimit(year, today);
    expect(dateOf(limit?.from ?? '')).toEqual({ year, month, day: 1 });
    expect(limit && limit.from <= today).toBe(true);
    expect([foldLimit(year - 1, today), foldLimit(year + 1, today)]).toEqual([undefined, undefined]);
  }
});
