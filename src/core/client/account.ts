export type Role = 'rep' | 'manager' | 'admin';

/** "rep" is only ever in force for a manager who also does field work; a rep's own mode is "manager". */
export type Mode = 'manager' | 'rep';

/** The signed-in user, kept as the server gave it. */
export interface Account {
  id: string;
  name: string;
  role: Role;
  /** On a manager who is shown as a rep. */
  real_role?: Role;
  field_work?: boolean;
  area?: string | null;
  region?: string | null;
  line?: string | null;
  manager_id?: string | number | null;
}

/** The account in its real role, whatever mode the server answered in. */
export function accountOf(user: Account): Account {
  const { real_role, ...account } = user;
  return real_role ? { ...account, role: real_role } : user;
}

export function canFieldWork(account: Account | null | undefined): boolean {
  return !!account && accountOf(account).role === 'manager' && !!account.field_work;
}
