import { rows, type Sent } from '@/core/reads';
import type { CoachingData } from './types';

export type SentCoachingData = Sent<
  CoachingData,
  'evaluations' | 'given' | 'waiting' | 'joined' | 'reps' | 'by_rep' | 'evaluators'
>;

/** The answer with all its lists, each with rows that can be drawn. */
export const wholeCoaching = (answer: SentCoachingData): CoachingData => ({
  ...answer,
  evaluations: rows(answer.evaluations),
  given: rows(answer.given),
  waiting: rows(answer.waiting),
  joined: rows(answer.joined),
  reps: rows(answer.reps),
  by_rep: rows(answer.by_rep).filter(({ rep }) => rep),
  evaluators: rows(answer.evaluators),
  own: answer.own && { ...answer.own, evaluations: rows(answer.own.evaluations) },
});
