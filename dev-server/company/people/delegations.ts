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

/** `rep2` looks after three colleagues. Others did, or will. */
export function makeDelegations(people: { id: string; username: string }[]): Delegation[] {
  const ids = (...names: string[]) =>
    names.map((name) => people.find(({ username }) => username === name)?.id ?? '');
  const [manager = '', first = '', later = '', before = '', other = ''] = ids(
    'manager',
    'rep2',
    'rep4',
    'rep3',
    'manager2',
  );
  const usual = {
    grantor_id: manager,
    caps: ['team', 'approvals'] as Task[],
    reps: null,
    start: addDays(isoDay(), -10),
    end: null,
    note: '',
    created_at: localStampSeconds(Date.now() - 10 * 86_400_000),
    revoked_at: null,
  };
  return [
    {
      ...usual,
      id: 1,
      delegate_id: first,
      caps: ['team', 'approvals', 'compliance'],
      reps: ids('rep', 'rep3', 'rep4'),
    },
    { ...usual, id: 2, delegate_id: before, end: addDays(isoDay(), -3) },
    { ...usual, id: 3, delegate_id: other, revoked_at: localStampSeconds(Date.now() - 5 * 86_400_000) },
    {
      ...usual,
      id: 4,
      delegate_id: later,
      caps: ['team', 'coaching'],
      reps: ids('rep5'),
      start: addDays(isoDay(), 6),
      end: addDays(isoDay(), 13),
      note: 'در مدت مرخصی من',
    },
  ];
}
