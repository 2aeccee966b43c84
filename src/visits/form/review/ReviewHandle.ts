import { type Part, shows } from '../controller/part';

export const REVIEW = shows(
  [
    'reviewOpen',
    'analysis',
    'absent',
    'products',
    'guess',
    'messages',
    'msgIds',
    'msgKeys',
    'aiMessages',
    'objections',
    'objCats',
    'objProds',
    'reaction',
    'reactions',
    'mi',
    'fus',
    'summary',
    'aiAlt',
    'medical',
    'requestMedical',
    'proposals',
    'eventReqs',
    'requestRank',
  ],
  ['dispatch', 'data', 'showReview'],
);

/** All that the review needs of a form: an analysis is also reviewed after its visit was saved. */
export type ReviewHandle = Part<typeof REVIEW>;
