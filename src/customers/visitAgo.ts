import { ago } from '@/core/format';

/** How long ago a visit was, and whether the customer was there. */
export const visitAgo = (day: string, today: string, isAbsent?: boolean | null): string =>
  `${ago(day, today)}${isAbsent ? ' (عدم حضور)' : ''}`;
