import { weekStart } from '@/core/format';

/** Whether the week of a day has begun: from then on a change of its plan needs a reason. */
export const weekStarted = (day: string, today: string): boolean => weekStart(day) <= today;
