import { fa, isWorkday } from '@/core/format';
import type { TeamDay } from '../TeamCalendar';

export interface DayFace {
  text: string;
  tone: 'leave' | 'off' | 'missing' | 'plan' | 'good' | 'fair' | 'poor';
  /** Visits outside the plan. */
  extra?: string;
}

/** What one day of a rep shows; nothing where there is nothing to say. */
export function dayFace(
  cell: TeamDay | null | undefined,
  day: string,
  today: string,
  isOff: boolean,
): DayFace | undefined {
  const { leave } = cell ?? {};
  const [planned, done, missed, visits] = (['planned', 'done', 'missed', 'visits'] as const).map(
    (what) => cell?.[what] ?? 0,
  ) as [number, number, number, number];
  if (leave) return { text: 'مرخصی', tone: 'leave' };
  if (isOff && planned + done + missed + visits === 0) return { text: 'تعطیل', tone: 'off' };
  if (!cell) return day >= today && isWorkday(day) ? { text: '—', tone: 'missing' } : undefined;
  if (day >= today) return planned + done > 0 ? { text: fa(planned + done), tone: 'plan' } : undefined;
  const extra = visits > done ? `${fa(visits - done)}+` : undefined;
  const all = done + missed;
  if (all === 0) return extra ? { text: '', tone: 'plan', extra } : undefined;
  const tone = missed === 0 ? 'good' : done >= 2 * missed ? 'fair' : 'poor';
  return { text: `${fa(done)}/${fa(all)}`, tone, extra };
}
