import type { PickedCustomer } from '@/services/customers';
import type { BulkPayload, PlanPayload } from '../plans';
import type { Chosen } from './chosen';

/** What is typed and picked for an item that is no record. */
export interface PlanForm {
  /** "HH:MM", or empty. */
  time: string;
  customer: PickedCustomer | null;
  title: string;
  note: string;
  /** Of a centre, as references. */
  doctors: readonly string[];
}

export const EMPTY: PlanForm = { time: '', customer: null, title: '', note: '', doctors: [] };

/** The centre whose doctors can be added instead of itself. */
export function centerOf({ customer }: Pick<PlanForm, 'customer'>, { needsCustomer, ownVisit }: Chosen) {
  if (!needsCustomer || ownVisit || !customer?.id.startsWith('center:')) return undefined;
  return customer.id.slice('center:'.length);
}

type Who = string | number | null;

export function planPayload(
  { time, customer, title, note }: PlanForm,
  { kind, ownVisit, needsCustomer, isDouble }: Chosen,
  date: string,
  companion: Who,
): Omit<PlanPayload, 'rep'> {
  return {
    date,
    kind,
    ...(ownVisit && { type: ownVisit.code }),
    customer: needsCustomer ? (customer?.id ?? '') : '',
    time: time || null,
    title: needsCustomer ? null : title.trim() || null,
    note: note.trim() || null,
    companion: isDouble ? companion : null,
  };
}

export const bulkPayload = (
  { note }: PlanForm,
  doctors: readonly string[],
  { isDouble }: Chosen,
  date: string,
  companion: Who,
): Omit<BulkPayload, 'rep'> => ({
  date,
  kind: isDouble ? 'double' : 'visit',
  customers: doctors,
  companion: isDouble ? companion : null,
  note: note.trim() || null,
});
