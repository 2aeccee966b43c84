import { type Defs, isEvent, type RecordType, typesOf } from '@/records/definitions';

/** Entered in the calendar. */
const CALENDAR_ONLY = ['office', 'meeting', 'leave'];

/** The types of which a new event can be made. */
export const eventTypes = (defs: Defs | null | undefined): RecordType[] =>
  typesOf(defs, { families: ['activity', 'calendar'], classes: ['event'] }).filter(
    (type) => isEvent(type) && !CALENDAR_ONLY.includes(type.code),
  );
