import { fa, hm, jdate } from '@/core/format';
import type { Customer } from '../Customer';
import { visitAgo } from '../visitAgo';

type LastVisit = NonNullable<Customer['last_visit']>;

/** What matters before a visit: the last ones, the next one, and whose customer it is. */
export function factsOf(customer: Customer, today: string): string {
  const { visits, last_label, last_other: other, next_plan: next, list_reps: reps, owner } = customer;
  const last: LastVisit | null | undefined =
    last_label === undefined ? visits[0] && { checkin: visits[0].checkin } : customer.last_visit;
  return [
    `${last_label ?? 'آخرین ویزیت'}: ${last ? visitAgo(last.checkin, today, last.absent) : 'ندارد'}`,
    other && `آخرین ویزیت لاین ${other.line || 'دیگر'}: ${visitAgo(other.checkin, today, other.absent)}`,
    next && `${customer.next_label ?? 'برنامه بعدی'}: ${[jdate(next.date), hm(next.time)].join(' ').trim()}`,
    reps.length > 1
      ? `در فهرست ${fa(reps.length)} مدرپ`
      : `مدرپ مسئول: ${owner?.name ?? reps[0]?.name ?? 'تعیین نشده'}`,
  ]
    .filter(Boolean)
    .join(' | ');
}
