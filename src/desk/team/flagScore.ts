import { rows } from '@/core/reads';
import type { TeamKpiRow } from './TeamKpiRow';

const plain = (text: string) => text.replaceAll('\u200c', '');

const RED_FLAGS = ['نامعتبر', 'پوشش کم'].map(plain);

export const isRedFlag = (flag: string) => RED_FLAGS.includes(plain(flag));

/** How much a rep needs attention: any red flag counts for more than ten others. */
export const flagScore = ({ flags }: Pick<TeamKpiRow, 'flags'>): number =>
  rows(flags).reduce((score, flag) => score + (isRedFlag(flag) ? 11 : 1), 0);
