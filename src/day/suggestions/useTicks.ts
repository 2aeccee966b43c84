import { useState } from 'react';
import { toggled } from '@/core/controls';
import { figure, rows } from '@/core/reads';
import { PER_DAY } from '../plans';
import type { DayPreview } from './DayPreview';

interface Ticks {
  /** The city for which they were set. */
  of: string | undefined;
  /** What the select shows. */
  count: number;
  ids: readonly number[];
}

interface TicksHandle {
  count: number;
  isOn: (id: number) => boolean;
  /** Those that are still proposed, in the server's order. */
  ids: readonly number[];
  takeFirst: (count: number) => void;
  toggle: (id: number) => void;
}

const NONE: Ticks = { of: undefined, count: 0, ids: [] };

/** Which proposed doctors are chosen. Set once for each city: when the same is read again, they stay. */
export function useTicks(city: string, preview: DayPreview | undefined): TicksHandle {
  const [ticks, setTicks] = useState(NONE);
  const all = rows(preview?.items).map(({ id }) => id);
  const first = (count: number): Ticks => ({ of: city, count, ids: all.slice(0, count) });
  let now = ticks;
  if (preview && ticks.of !== city) {
    now = first(figure(preview.n) ?? Math.min(all.length, PER_DAY));
    setTicks(now);
  }
  return {
    count: now.count,
    isOn: (id) => now.ids.includes(id),
    ids: all.filter((id) => now.ids.includes(id)),
    takeFirst: (count) => setTicks(first(count)),
    toggle: (id) => setTicks((before) => ({ ...before, ids: toggled(before.ids, id) })),
  };
}
