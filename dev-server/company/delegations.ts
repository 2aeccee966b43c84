import { addDays, isoDay, localStampSeconds } from '@/core/format';

/** What managers can hand over; whoever gets any of it also sees the team's dashboard. */
export const TASKS = ['team', 'approvals', 'compliance', 'coaching'] as const;
export type Task = (typeof TASKS)[number];

/** Oversight work that somebody has handed to somebody else. */
export interface Delegation {
  id: number;
  grantor_id: string;
  delegate_id: string;
  caps: Task[];
  /** Null for the whole team, also for who joins it later. */
  reps: string[] | null;
  /** The first and the last day; null for at once, and for until it is revoked. */
  start: string | null;
  end: string | null;
  note: string;
  created_at: string;
  revoked_at: string | null;
}

export function delegationState({ start, end, revoked_at }: Delegation, today = isoDay()) {
  if (revoked_at) return 'revoked';
  if (end && end < today) return 'ended';
  return start && start > today ? 'upcoming' : 'active';
}

/** What somebody looks after now for others. */
export const heldBy = (delegations: Delegation[], personId: string, task: Task): Delegation[] =>
  delegations.filter(
    (one) => one.delegate_id === personId && one.caps.includes(task) && delegationState(one) === 'active',
  );

/** `rep2` looks after three colleagues. */
export function makeDelegations(people: { id: string; username: string }[]): Delegation[] {
  const ids = (...names: string[]) =>
    names.map((name) => people.find(({ username }) => username === name)?.id ?? '');
  const [manager = '', delegate = '', ...reps] = ids('manager', 'rep2', 'rep', 'rep3', 'rep4');
  return [
    {
      id: 1,
      grantor_id: manager,
      delegate_id: delegate,
      caps: ['team', 'approvals', 'compliance'],
      reps,
      start: addDays(isoDay(), -10),
      end: null,
      note: '',
      created_at: localStampSeconds(Date.now() - 10 * 86_400_000),
      revoked_at: null,
    },
  ];
}
