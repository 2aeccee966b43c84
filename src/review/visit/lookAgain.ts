import { reviewWhy } from '@/core/badges';
import { path } from '@/core/client';
import { asSeen } from '@/core/newest';
import type { Look } from '@/records/decisions';
import { ownTexts } from '@/records/looks';
import type { VisitDetail } from '../VisitDetail';

/**
 * What a manager decides about: why the visit waits, and what the rep has corrected. The report itself also changes when
 * its analysis ends.
 */
const decided = ({ v, place, history }: VisitDetail) => [
  v.ctype,
  v.cid,
  v.vtype,
  v.checkin,
  v.duration,
  place?.id,
  v.distance,
  v.reason,
  reviewWhy(v),
  history?.length ?? 0,
  ownTexts(v.own),
];

/** For before a decision: whether the visit is still as its page shows it. */
export const lookAgain =
  (d: VisitDetail): Look =>
  () =>
    asSeen({ path: path('visits', d.v.id), seen: d, part: decided });
