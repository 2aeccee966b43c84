import type { Role } from '@/core/client';

/** The answer of `/profile`. */
export interface Profile {
  user: ProfileUser;
}

export interface ProfileUser {
  name: string;
  username: string;
  role: Role;
  area: string | null;
  phone: string | null;
  /** What a rep is asked for each month: new doctors, coverage from 0 to 1, double visits, and all visits. */
  t_nf?: number;
  t_coverage?: number;
  t_double?: number;
  t_visits?: number;
}

/** One of the answer of `/auth/tokens`: where the account is signed in. */
export interface Device {
  id: number;
  /** The name that it gave itself at sign-in. */
  device: string | null;
  created_at: string;
  last_used: string | null;
  expires_at: string;
}

/** What `/account/password` takes. */
export interface NewPassword {
  old: string;
  new: string;
  /** The new one, typed a second time. */
  again: string;
}

/** The answer of a change to the account. */
export interface Changed {
  message: string;
}
