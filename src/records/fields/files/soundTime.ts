import { fa } from '@/core/format';

/** "۱:۰۵": minutes and seconds. A player that doesn't know its time yet may give anything. */
export function soundTime(seconds: number): string {
  if (!Number.isFinite(seconds) || seconds < 0) return '';
  const whole = Math.round(seconds);
  return fa(`${Math.floor(whole / 60)}:${String(whole % 60).padStart(2, '0')}`);
}
