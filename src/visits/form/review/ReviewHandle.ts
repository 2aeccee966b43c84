import type { VisitFormHandle } from '../controller/VisitFormHandle';

/** All that the review needs of a form: an analysis is also reviewed after its visit was saved. */
export type ReviewHandle = Pick<VisitFormHandle, 's' | 'dispatch' | 'data' | 'showReview'>;
