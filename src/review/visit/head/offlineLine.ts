import { isoToDate, when } from '@/core/format';
import type { Visit } from '@/review/VisitDetail';

const SOON_MS = 120_000;

/** Tells of a visit that waited on the phone; null for one that was sent within two minutes. */
export function offlineLine({ recorded_at, created_at }: Pick<Visit, 'recorded_at' | 'created_at'>) {
  if (!recorded_at || !created_at) return null;
  // both to the minute
  const waited = isoToDate(created_at).getTime() - isoToDate(recorded_at).getTime();
  return waited > SOON_MS
    ? `ثبت روی گوشی بدون اینترنت ${when(recorded_at)}؛ رسیده ${when(created_at)}`
    : null;
}
