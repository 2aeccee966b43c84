import type { SelectOption } from '@/core/controls';
import { fa } from '@/core/format';

const two = (value: number) => String(value).padStart(2, '0');

/** Every half hour of the working day, from 07:00 to 21:00. */
const SLOTS = Array.from({ length: 29 }, (_, at) => `${two(7 + Math.floor(at / 2))}:${at % 2 ? '30' : '00'}`);

/** A chosen time that is no slot comes first. */
export function timeOptions(chosen: string): SelectOption<string>[] {
  const times = !chosen || SLOTS.includes(chosen) ? SLOTS : [chosen, ...SLOTS];
  return times.map((time) => ({ value: time, label: fa(time) }));
}
