import { type Part, shows } from '../controller/part';

export const CHECKIN = shows(
  [
    'customer',
    'vtype',
    'absent',
    'checkinNow',
    'day',
    'time',
    'duration',
    'double',
    'doubleWith',
    'plannedDoubles',
    'offline',
    'arrival',
    'edited',
    'analysis',
  ],
  [
    'data',
    'live',
    'liveMin',
    'onSite',
    'checkin',
    'place',
    'arrival',
    'hasReport',
    'latest',
    'dispatch',
    'markArrival',
  ],
);

/** What the card of the check-in shows of the form. */
export type CheckinPart = Part<typeof CHECKIN>;
