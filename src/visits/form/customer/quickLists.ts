import { ago, fa, hm } from '@/core/format';
import { type PickedCustomer, refOf } from '@/services/customers';
import type { HomeCustomer, OverdueDoctor, RepHomeData } from '@/services/rep-home';
import { type MadeVisit, madeItems } from '@/visits/drafts';

export type QuickList = 'today' | 'fus' | 'overdue' | 'recent';

/** A customer whom the rep is likely to visit now. */
export interface QuickRow {
  key: string;
  title: string;
  meta: string;
  /** Of a planned visit; "—" without one. */
  time?: string;
  customer: PickedCustomer;
}

export interface QuickTab {
  id: QuickList;
  label: string;
  rows: QuickRow[];
  /** How many there are in all. */
  n: number;
  /** Stands in place of rows. */
  none: string;
}

const subOf = ({ ctype, specialty_fa, kind_fa, address, city }: HomeCustomer) =>
  [ctype === 'doctor' ? specialty_fa : kind_fa, address || city].filter(Boolean).join(' · ');

const picked = (customer: HomeCustomer, label: string): PickedCustomer => ({
  id: refOf(customer.ctype, customer.id),
  label,
  sub: subOf(customer),
});

const today = ({ today_plans }: RepHomeData, day: string, made: readonly MadeVisit[]): QuickRow[] => {
  const items = madeItems(today_plans ?? [], made, day);
  return (today_plans ?? []).flatMap(({ id, state, kind, label, time, customer }) =>
    state === 'planned' && kind !== 'leave' && customer && !items.has(id)
      ? [
          {
            key: String(id),
            title: label,
            meta: subOf(customer),
            time: hm(time) || '—',
            customer: picked(customer, label),
          },
        ]
      : [],
  );
};

const followups = ({ fus }: RepHomeData): QuickRow[] =>
  (fus ?? []).flatMap(({ id, action, late, customer }) => {
    const days = late ?? 0;
    if (!customer || days < 0) return [];
    const due = days > 0 ? `${fa(days)} روز گذشته` : 'امروز';
    return [
      {
        key: String(id),
        title: customer.title,
        meta: `${action} | ${due}`,
        customer: picked(customer, customer.title),
      },
    ];
  });

const overdue = (plan: readonly OverdueDoctor[]): QuickRow[] =>
  plan.map(({ id, title, specialty_fa, gap, due_days }) => {
    const last = gap < 999 ? `آخرین ویزیت ${fa(gap)} روز پیش` : 'بدون ویزیت';
    return {
      key: String(id),
      title,
      meta: `${specialty_fa ?? ''} | ${last} (هر ${fa(due_days)} روز)`,
      customer: { id: refOf('doctor', id), label: title, sub: specialty_fa ?? '' },
    };
  });

const recent = ({ recent: visits }: RepHomeData, today: string): QuickRow[] => {
  const seen = new Set<string>();
  return (visits ?? []).flatMap(({ id, ctype, cid, customer, checkin }) => {
    const ref = refOf(ctype, cid);
    if (!customer || seen.has(ref)) return [];
    seen.add(ref);
    return [
      {
        key: String(id),
        title: customer.title,
        meta: [subOf(customer), ago(checkin, today)].filter(Boolean).join(' · '),
        customer: picked(customer, customer.title),
      },
    ];
  });
};

/**
 * Whom the rep probably wants to record a visit for. `made` are visits that the home doesn't know yet. A home of an earlier
 * day `isOld`: its plan would send the rep to yesterday's doctors.
 */
export function quickTabs(
  home: RepHomeData,
  day: string,
  made: readonly MadeVisit[] = [],
  isOld = false,
): QuickTab[] {
  const tab = (id: QuickList, label: string, rows: QuickRow[], none: string, all = 0): QuickTab => ({
    ...{ id, label, rows, none },
    n: Math.max(all, rows.length),
  });
  const behind = home.plan ?? [];
  const unseen = behind.filter(({ id }) => !made.some(({ customer }) => customer === refOf('doctor', id)));
  const behindInAll = (home.overdue ?? 0) - (behind.length - unseen.length);
  return [
    isOld
      ? tab('today', 'برنامه امروز', [], 'برنامه امروز هنوز گرفته نشده است.')
      : tab('today', 'برنامه امروز', today(home, day, made), 'برای امروز ویزیتی در برنامه نمانده است.'),
    tab('fus', 'پیگیری', followups(home), 'پیگیری سررسید‌های ندارید.'),
    tab('overdue', 'عقب از تناوب', overdue(unseen), 'پزشک عقب‌افتاده‌ای ندارید.', behindInAll),
    tab('recent', 'اخیر', recent(home, day), 'هنوز ویزیتی ثبت نکرده‌اید.'),
  ];
}
