import { type CustomerRef, refOf } from '@/services/customers';
import type { HomeCustomer, RepHomeData } from '@/services/rep-home';

const MOST_OVERDUE = 10;
const MOST = 30;

const refsOf = (rows: readonly { customer?: HomeCustomer | null }[] | null | undefined) =>
  (rows ?? []).flatMap(({ customer }) => (customer ? [refOf(customer.ctype, customer.id)] : []));

/** Whom the rep is likely to visit today: planned, to be followed up, and long not seen. */
export function dayCustomers({ today_plans, fus, plan }: RepHomeData): CustomerRef[] {
  const planned = (today_plans ?? []).filter(({ state }) => state === 'planned');
  const overdue = (plan ?? []).slice(0, MOST_OVERDUE).map(({ id }) => refOf('doctor', id));
  return [...new Set([...refsOf(planned), ...refsOf(fus), ...overdue])].slice(0, MOST);
}
