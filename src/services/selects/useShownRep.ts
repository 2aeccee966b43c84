import type { ApiError } from '@/core/client';
import { rows, useApi, useNoNet } from '@/core/reads';
import { useUser } from '@/services/session';

/** What is read here of the answer of `/admin/reps`. */
export interface Team {
  rows?: { rep?: { id: string | number } | null }[] | null;
}

export interface ShownRep {
  /** The user works as a rep, and sees nobody else's data. */
  isRep: boolean;
  /** None while the team isn't known, or has no reps. */
  rid: string | null;
  /** For the screen's reads: a rep's own need no `rep`. */
  repParam: string | null;
  /** The team is known, and there is nobody to show. */
  isTeamEmpty: boolean;
  teamError: ApiError | null;
  retryTeam: () => Promise<void>;
  teamNoNet: boolean;
}

/** Whose data a screen shows: a rep's own; else that of the rep in the address, or of the team's first rep. */
export function useShownRep(asked: string | undefined): ShownRep {
  const { role, id } = useUser();
  const isRep = role === 'rep';
  const isGiven = isRep || Boolean(asked);
  const team = useApi<Team>(isGiven ? null : '/admin/reps', {}, { staleTime: 60_000 });
  const first = rows(team.data?.rows).find(({ rep }) => rep?.id != null)?.rep?.id;
  const shown = asked || (first === undefined ? null : String(first));
  return {
    isRep,
    rid: isRep ? id : shown,
    repParam: isRep ? null : shown,
    isTeamEmpty: !isGiven && team.data !== undefined && first === undefined,
    teamError: team.error,
    retryTeam: team.refetch,
    teamNoNet: useNoNet(team),
  };
}
