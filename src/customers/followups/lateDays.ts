import { daysBetween, isoDay } from '@/core/format';
import type { FollowupTask } from './types';

/** Days past the due day: 0 on the day, negative before it. */
export const lateDays = (due: string, today: string = isoDay()): number => daysBetween(due, today);

/** What the server says wins, also when it is 0. */
export const latenessOf = ({ late, due }: Pick<FollowupTask, 'late' | 'due'>): number =>
  late ?? lateDays(due);
