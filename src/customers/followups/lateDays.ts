import { daysBetween } from '@/core/format';
import { figure } from '@/core/reads';
import type { FollowupTask } from './types';

/** Days past the due day: 0 on the day, negative before it. What the server says wins, also when it is 0. Without a day it is never late. */
export const latenessOf = ({ late, due }: Pick<FollowupTask, 'late' | 'due'>, today: string): number =>
  figure(late) ?? (due ? daysBetween(due, today) : -1);
