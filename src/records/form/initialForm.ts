import type { PickedCustomer } from '@/services/customers';
import {
  type Defs,
  familyOfType,
  firstValues,
  isRecord,
  listItems,
  type RecordType,
  type Values,
} from '../definitions';
import { rawValues } from '../fields';
import { cleanAttendees } from './attendees';
import { newClientId } from './newClientId';
import { headOf, planOf } from './steps';
import type { RecordFormState } from './types';

interface Start {
  today: string;
  defs?: Defs | null;
  day?: string;
  time?: string;
  plan?: boolean;
  /** As stored. */
  values?: Values;
  customer?: PickedCustomer | null;
}

/** An event has a kind from the start; a calendar item may do without one. */
function firstKind(type: RecordType, defs: Defs | null | undefined): string {
  if (familyOfType(type) !== 'activity') return '';
  return listItems(defs, headOf(type)?.kind_list)[0]?.key ?? '';
}

export function initialForm(type: RecordType, start: Start): RecordFormState {
  const { today, defs, day, time, plan, values, customer } = start;
  return {
    clientId: newClientId(),
    title: '',
    kind: firstKind(type, defs),
    note: '',
    day: day || today,
    time: (planOf(type).time !== 'none' && time) || '',
    end: '',
    done: false,
    plan: !!plan,
    place: null,
    placeId: null,
    placeText: '',
    customer: customer ?? null,
    raw: rawValues(type.spec, { ...firstValues(type.spec), ...values }),
    attendees: [],
    others: '',
  };
}

const picked = (saved: unknown) =>
  isRecord(saved) && typeof saved.id === 'string' ? (saved as unknown as PickedCustomer) : null;

/** A form that was kept, as far as it can be used; the rest is as in a new one. */
export function formFrom(
  type: RecordType,
  saved: Partial<RecordFormState> | null | undefined,
  start: Pick<Start, 'today' | 'defs'>,
): RecordFormState {
  const fresh = initialForm(type, start);
  const kept: unknown = saved;
  if (!isRecord(kept)) return fresh;
  const restore: { [Key in keyof RecordFormState]?: (value: unknown) => RecordFormState[Key] } = {
    place: picked,
    customer: picked,
    placeId: (value) => (typeof value === 'number' ? value : null),
    raw: (value) => (isRecord(value) ? value : fresh.raw),
    attendees: cleanAttendees,
  };
  const restored = Object.entries(fresh).map(([name, usual]) => {
    const value = kept[name];
    if (value === undefined) return [name, usual];
    const own = restore[name as keyof RecordFormState];
    if (own) return [name, own(value)];
    return [name, typeof value === typeof usual ? value : usual];
  });
  return Object.fromEntries(restored);
}
