import { rows, type Sent, withFigures } from '@/core/reads';
import type { GradingRounds } from './GradingRound';

const FIGURES = ['graded', 'targets'] as const;

export type SentGradingRounds = Sent<GradingRounds, 'rounds' | 'lines'>;

/** The answer with all its lists: one that is empty may come as null, or not at all. Figures may come as texts. */
export const wholeRounds = (answer: SentGradingRounds): GradingRounds => ({
  ...answer,
  rounds: rows(answer.rounds).map((round) => ({
    ...withFigures(round, FIGURES),
    reps: rows(round.reps)
      .filter(({ rep }) => rep)
      .map((one) => withFigures(one, FIGURES)),
  })),
  lines: rows(answer.lines),
});
