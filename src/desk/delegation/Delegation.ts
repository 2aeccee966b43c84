/** Oversight work that somebody has handed to somebody else. */
export interface Delegation {
  id: number;
  /** "active", "upcoming", "ended" or "revoked". */
  state: string;
  delegate?: { id: string | number; name?: string | null; role?: string | null } | null;
  delegate_id?: string | number | null;
  grantor?: { id: string | number; name?: string | null } | null;
  grantor_id?: string | number | null;
  /** The tasks, in words. */
  caps_fa?: string[] | null;
  /** None: the whole team. */
  rep_names?: string[] | null;
  /** Days, or stamps of them. */
  start?: string | null;
  end?: string | null;
  note?: string | null;
  revoked_at?: string | null;
}

/** What can be handed over besides "team", which always goes with it. */
export const TASKS = ['approvals', 'compliance', 'coaching'] as const;
export type DelegatedTask = (typeof TASKS)[number];

/** The answer of `/delegations`. */
export interface DelegationsPage {
  /** By the user; an admin's may also hold those of others. */
  made?: Delegation[] | null;
  held?: Delegation[] | null;
  /** Whose work the user can hand over, and to whom. */
  reps?: { id: string | number; name: string }[] | null;
  candidates?:
    | {
        id: string | number;
        name: string;
        role?: string | null;
        area?: string | null;
        line?: string | null;
      }[]
    | null;
  caps?: Partial<Record<DelegatedTask | 'team', string>> | null;
}

/** The body of `POST /delegations`. */
export interface NewDelegation {
  delegate: string | number;
  caps: (DelegatedTask | 'team')[];
  /** Null for the whole team, also those who join it later. */
  reps: (string | number)[] | null;
  /** Empty for at once, and for until it is revoked. */
  start: string;
  end: string;
  note: string;
}

const ROLES: Partial<Record<string, string>> = { rep: 'مدرپ', manager: 'مدیر', admin: 'مدیر سامانه' };
export const roleName = (role: string) => ROLES[role] ?? role;

export const isLive = ({ state }: Delegation) => state === 'active' || state === 'upcoming';
