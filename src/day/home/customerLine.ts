import type { PlanEntry } from '../PlanEntry';

/** What a customer is, and how important. */
export const customerLine = ({ customer }: Pick<PlanEntry, 'customer'>): string =>
  customer
    ? [
        customer.ctype === 'doctor' ? customer.specialty_fa : customer.kind_fa,
        customer.badge || customer.rank,
      ]
        .filter(Boolean)
        .join(' · ')
    : '';
