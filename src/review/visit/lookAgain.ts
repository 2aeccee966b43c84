import { reviewWhy } from '@/core/badges';
import { path } from '@/core/client';
import { asSeen } from '@/core/newest';
import type { Look } from '@/records/decisions';
import { ownTexts } from '@/records/looks';
import type { VisitDetail } from '../VisitDetail';

/** What a manager decides about: what the rep may have corrected since, and why the visit waits. A transcript comes late. */
const decided = ({ v, place }: VisitDetail) => [
  ...[v.ctype, v.cid, v.vtype, v.checkin, v.duration, place?.id, v.distance, v.reason, reviewWhy(v)],
  ...[v.products, v.messages, v.objections, v.reaction, v.reactions, v.summary],
  ownTexts(v.own),
];

/** For before a decision: whether the visit is still as its page shows it. */
export const lookAgain =
  (d: VisitDetail): Look =>
  () =>
    asSeen({ path: path('visits', d.v.id), seen: d, part: decided });
