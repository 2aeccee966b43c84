import { allFigures, rows, type Sent, withFigures } from '@/core/reads';
import type { CoachingData, ScoreSummary } from './types';

export type SentCoachingData = Sent<
  CoachingData,
  'evaluations' | 'given' | 'waiting' | 'joined' | 'reps' | 'by_rep' | 'evaluators'
>;

const SCORES = ['n', 'avg'] as const;

const wholeScores = (of: ScoreSummary): ScoreSummary => ({
  ...withFigures(of, [...SCORES, 'acked']),
  dims: of.dims && allFigures(of.dims),
});

/** The answer with all its lists, each with rows that can be drawn. */
export const wholeCoaching = (answer: SentCoachingData): CoachingData => ({
  ...answer,
  stats: answer.stats && wholeScores(answer.stats),
  company: answer.company && wholeScores(answer.company),
  evaluations: rows(answer.evaluations),
  given: rows(answer.given),
  waiting: rows(answer.waiting),
  joined: rows(answer.joined),
  reps: rows(answer.reps),
  by_rep: rows(answer.by_rep)
    .filter(({ rep }) => rep)
    .map((row) => withFigures(row, SCORES)),
  evaluators: rows(answer.evaluators).map((row) => withFigures(row, SCORES)),
  own: answer.own && {
    stats: answer.own.stats && wholeScores(answer.own.stats),
    evaluations: rows(answer.own.evaluations),
  },
});
