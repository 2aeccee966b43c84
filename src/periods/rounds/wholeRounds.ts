import { rows } from '@/core/reads';
import type { GradingRounds } from './GradingRound';

/** The answer with all its lists: one that is empty may come as null, or not at all. */
export const wholeRounds = (answer: GradingRounds): GradingRounds => ({
  ...answer,
  rounds: rows(answer.rounds).map((round) => ({
    ...round,
    reps: rows(round.reps).filter(({ rep }) => rep),
  })),
  lines: rows(answer.lines),
});
