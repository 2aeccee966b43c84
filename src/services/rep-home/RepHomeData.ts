import type { CustomerType } from '@/services/customers';
import type { VisitCustomer, VisitRow } from '@/services/visits';

/** What several features read of the answer of `GET /rep/home`; the rep home itself shows more. */
export interface RepHomeData {
  today_plans: HomePlan[];
  fus: HomeFollowup[];
  /** Doctors who weren't visited as often as they should be; `overdue` counts all of them. */
  plan: OverdueDoctor[];
  overdue: number;
  /** The rep's last visits. */
  recent: RecentVisit[];
}

export interface HomeCustomer extends VisitCustomer {
  ctype: CustomerType;
  id: number;
  address?: string | null;
  city?: string | null;
}

export interface HomePlan {
  id: number | string;
  /** "planned" while it is still to be done. */
  state: string;
  kind: string;
  label: string;
  time?: string | null;
  customer?: HomeCustomer | null;
}

export interface HomeFollowup {
  id: number;
  action: string;
  /** Days past due: 0 on the day, negative before it. */
  late?: number | null;
  customer?: HomeCustomer | null;
}

export interface OverdueDoctor {
  id: number;
  title: string;
  specialty_fa?: string | null;
  /** Days since the last visit; 999 or more: never visited. */
  gap: number;
  /** How often the doctor should be visited, in days. */
  due_days: number;
}

export interface RecentVisit extends VisitRow {
  ctype: CustomerType;
  cid: number;
  customer?: HomeCustomer | null;
}
