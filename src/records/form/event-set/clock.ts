import { en } from '@/core/format';

/** A typed time as "HH:MM": the empty text for none, null for what is no time. */
export function normHM(typed: string): string | null {
  const text = en(typed).trim();
  if (!text) return '';
  const [, hour = '', minute = ''] = /^(\d{1,2})[:.](\d{2})$/.exec(text) ?? [];
  if (!hour || Number(hour) > 23 || Number(minute) > 59) return null;
  return `${hour.padStart(2, '0')}:${minute}`;
}

const minuteOf = (time: string) => Number(time.slice(0, 2)) * 60 + Number(time.slice(3));

/** An event that says no end takes an hour. */
const USUAL_MINUTES = 60;

/** Whether an event is over. One today without a start isn't, until the day is. */
export function isAfter(
  day: string,
  { time, end }: { time: string; end: string },
  today: string,
  now: string,
): boolean {
  if (!day || day > today) return false;
  if (day < today) return true;
  const start = normHM(time);
  if (!start) return false;
  const closing = normHM(end);
  return (closing ? minuteOf(closing) : minuteOf(start) + USUAL_MINUTES) < minuteOf(now);
}
