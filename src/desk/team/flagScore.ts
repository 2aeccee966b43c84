import { withoutHalfSpaces } from '@/core/client';
import { rows } from '@/core/reads';
import type { TeamKpiRow } from './TeamKpiRow';

const RED_FLAGS = ['نامعتبر', 'پوشش کم'].map(withoutHalfSpaces);

export const isRedFlag = (flag: string) => RED_FLAGS.includes(withoutHalfSpaces(flag));

/** How much a rep needs attention: any red flag counts for more than ten others. */
export const flagScore = ({ flags }: Pick<TeamKpiRow, 'flags'>): number =>
  rows(flags).reduce((score, flag) => score + (isRedFlag(flag) ? 11 : 1), 0);
