import type { Account, Mode } from '@/core/client';

/** Who is signed in, in which mode the app works, and what changes that. */
export interface SessionState {
  /** False until the stored session has been read; true from then on, also after a sign-out. */
  ready: boolean;
  /** The account as the mode in force shows it: a manager in rep mode has role "rep" and `real_role` "manager". */
  user: Account | null;
  /** The account in its real role. */
  account: Account | null;
  /** "rep" only while a manager with field work works as a rep; a rep's own mode is "manager". */
  mode: Mode;
  canSwitch: boolean;
  /** Opens `href` in that mode; without one, the start page. */
  switchMode: (mode: Mode, href?: string) => void;
  /** Opens an address of the app, in the mode that it asks for. */
  openLink: (link: string) => void;
  /** How often the server has taken rep mode away since the app started or the session ended. */
  fellBack: number;
  /** Fails with the client's `ApiError`. */
  login: (username: string, password: string) => Promise<Account>;
  /** Never fails. */
  logout: () => Promise<void>;
}
