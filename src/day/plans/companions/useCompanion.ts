import { useState } from 'react';
import type { ApiError } from '@/core/client';
import { rows } from '@/core/reads';
import { type Companion, useCompanions } from '@/services/companions';

type Id = string | number;

/** Who comes along to a double visit, as it is being chosen. */
export interface CompanionChoice {
  people: readonly Companion[];
  /** What the field shows, and what is sent; null for nobody. */
  value: Id | null;
  /** The user has said who, or that nobody does. */
  isChosen: boolean;
  /** It isn't known yet who the usual companion is: nothing should be sent. */
  isWaiting: boolean;
  isLoading: boolean;
  error: ApiError | null;
  retry: () => Promise<void>;
  choose: (id: Id | null) => void;
  /** Forgets what the user chose. */
  clear: () => void;
}

interface Options {
  /** The rep for whom a manager plans. */
  rep: string | null;
  /** A double visit is wanted. */
  enabled: boolean;
  /** Who was named before; without one, the rep's manager goes along. */
  given?: Id | null;
}

/** The usual companion comes only from the list of the rep whose visit it is. */
export function useCompanion({ rep, enabled, given }: Options): CompanionChoice {
  const read = useCompanions(rep, enabled);
  const [chosen, setChosen] = useState<Id | null>();
  const people = rows(read.data?.rows);
  const usual = given === undefined ? people.find(({ relation }) => relation === 'manager')?.id : given;
  const isLoading = enabled && read.isPending;
  return {
    people,
    value: (chosen === undefined ? usual : chosen) ?? null,
    isChosen: chosen !== undefined,
    isWaiting: isLoading && chosen === undefined && given === undefined,
    isLoading,
    error: read.data ? null : read.error,
    retry: read.refetch,
    choose: setChosen,
    clear: () => setChosen(undefined),
  };
}
