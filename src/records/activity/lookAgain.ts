import { path } from '@/core/client';
import { asSeen } from '@/core/newest';
import type { Look } from '../decisions';
import { ownTexts } from '../looks';
import type { RecordAnswer } from '../RecordDetail';
import type { EventRecord } from './types';

/** What a manager decides about: what the event is, when and where it takes place, and how it was held. */
const decided = ({ set, held, ...event }: EventRecord) => [
  event.title,
  event.type,
  event.date,
  event.date_hint,
  event.time,
  event.end_time,
  event.place,
  set?.time,
  set?.end_time,
  set?.place,
  set?.at_lat,
  set?.at_lng,
  held?.at,
  held?.off,
  held?.reason,
  event.audience,
  event.audience_desc,
  event.products,
  event.budget,
  event.plan,
  event.result,
  ownTexts(event.own),
];

const people = ({ attendance }: Pick<RecordAnswer, 'attendance'>) => [
  attendance?.rows?.map(({ customer, name, cat, mark }) => [customer, name, cat, mark]),
  attendance?.counts?.others,
];

/** For before a decision: whether an event, and who is invited to it or came, are still as the page shows them. */
export const lookAgain =
  (event: EventRecord, record: Pick<RecordAnswer, 'attendance'> | undefined): Look =>
  () =>
    Promise.all([
      asSeen({ path: path('activities', event.id), seen: event, part: decided }),
      record?.attendance && asSeen({ path: path('records', event.id), seen: record, part: people }),
    ]);
