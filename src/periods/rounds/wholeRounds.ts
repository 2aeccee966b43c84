import { rows, type Sent } from '@/core/reads';
import type { GradingRounds } from './GradingRound';

export type SentGradingRounds = Sent<GradingRounds, 'rounds' | 'lines'>;

/** The answer with all its lists: one that is empty may come as null, or not at all. */
export const wholeRounds = (answer: SentGradingRounds): GradingRounds => ({
  ...answer,
  rounds: rows(answer.rounds).map((round) => ({
    ...round,
    reps: rows(round.reps).filter(({ rep }) => rep),
  })),
  lines: rows(answer.lines),
});
