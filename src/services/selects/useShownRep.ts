import type { ApiError } from '@/core/client';
import { useApi, useNoNet } from '@/core/reads';
import { useUser } from '@/services/session';

/** What is read here of the answer of `/admin/reps`. */
export interface Team {
  rows?: { rep: { id: string } }[] | null;
}

export interface ShownRep {
  /** The user works as a rep, and sees nobody else's data. */
  isRep: boolean;
  /** None while the team isn't known, or has no reps. */
  rid: string | null;
  /** For the screen's reads: a rep's own need no `rep`. */
  repParam: string | null;
  teamError: ApiError | null;
  retryTeam: () => Promise<void>;
  teamNoNet: boolean;
}

/** Whose data a screen shows: a rep's own; else that of the rep in the address, or of the team's first rep. */
export function useShownRep(asked: string | undefined): ShownRep {
  const { role, id } = useUser();
  const isRep = role === 'rep';
  const team = useApi<Team>(isRep || asked ? null : '/admin/reps', {}, { staleTime: 60_000 });
  const shown = asked || (team.data?.rows?.[0]?.rep.id ?? null);
  return {
    isRep,
    rid: isRep ? id : shown,
    repParam: isRep ? null : shown,
    teamError: team.error,
    retryTeam: team.refetch,
    teamNoNet: useNoNet(team),
  };
}
