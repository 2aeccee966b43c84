import { useEffect, useEffectEvent, useReducer, useState } from 'react';
import { ApiError, isOffline } from '@/core/client';
import { useMeta } from '@/core/reads';
import type { KeptCustomerRow } from '@/services/customers/kept/KeptCustomerRow';
import { onNewLists, readKeptLists } from '@/services/customers/kept/lists';
import { type PickedCustomer, refOf } from '@/services/customers/reference';
import { prepareLists } from '@/services/customers/search/prepareLists';
import { type FoundKept, searchKept } from '@/services/customers/search/searchKept';
import { titleOf } from '@/services/customers/titleOf';
import { useUser } from '@/services/session';
import { type FinderFilters, finderQuery } from './FinderFilters';
import { FEWEST_LETTERS, find, plainType } from './find';

/** How long the user must have stopped typing. */
const PAUSE_MS = 300;

const PAGE = 30;

/** A customer of the kept lists, as forms keep it. */
export function picked(row: KeptCustomerRow): PickedCustomer {
  const isDoctor = row.ctype === 'doctor';
  const title = titleOf(row);
  return {
    id: refOf(row.ctype, row.id),
    label: isDoctor && row.sub ? `${title} | ${row.sub}` : title,
    sub: [!isDoctor && row.sub, row.own && 'مشتری شما', row.address || row.city].filter(Boolean).join(' · '),
  };
}

interface Result {
  rows: readonly PickedCustomer[];
  total: number;
  /** Set when the rows come from the phone. */
  kept?: FoundKept;
  /** The server couldn't look, though there is a way to it. */
  error?: unknown;
}

interface Found extends Result {
  /** What was searched for. */
  asked: string;
  page: number;
}

export interface Finder {
  /** Undefined before a search. */
  found: Result | undefined;
  isSearching: boolean;
  /** Appends the next rows. */
  more: () => Promise<void>;
  /** Searches for the same again. */
  retry: () => void;
}

/** Finds customers by name and filters: on the server, or in the lists on the phone when there is no way to it. */
export function useFinder(text: string, filters: FinderFilters): Finder {
  const { id: user, role } = useUser();
  const specialties = useMeta().data?.labels?.specialty;
  const [last, setLast] = useState<Found>();
  const [renewals, renew] = useReducer((count: number) => count + 1, 0);
  const { ctype, spec, city, center, scope } = filters;
  const maySearch = text.trim().length >= FEWEST_LETTERS || !!spec || !!city || center !== undefined;
  const asked = maySearch ? JSON.stringify([text.trim(), finderQuery(filters), role]) : '';
  const found = last?.asked === asked ? last : undefined;

  const onPhone = async (): Promise<Result> => {
    const lists = await prepareLists(await readKeptLists(user));
    const kept = searchKept(lists, text, {
      ctype: plainType(ctype),
      spec: spec && (specialties?.[spec] ?? spec),
      city,
      center,
      own: scope === 'mine',
    });
    return { kept, rows: kept.first(PAGE).map(picked), total: kept.total };
  };

  const search = useEffectEvent(async (): Promise<Result> => {
    if (role === 'rep' && isOffline()) return onPhone();
    try {
      return await find(text, filters, 1);
    } catch (error) {
      const kept = await onPhone();
      return error instanceof ApiError && error.status === 0 ? kept : { ...kept, error };
    }
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: renewed lists are searched again
  useEffect(() => {
    if (!asked) return;
    let isLatest = true;
    const timer = setTimeout(async () => {
      const result = await search();
      if (isLatest) setLast({ ...result, asked, page: 1 });
    }, PAUSE_MS);
    return () => {
      isLatest = false;
      clearTimeout(timer);
    };
  }, [asked, renewals]);

  // rows that came from the server don't jump when a fetch of the lists ends
  const isKept = found?.kept !== undefined;
  useEffect(() => (isKept ? onNewLists(user, renew) : undefined), [isKept, user]);

  const more = async () => {
    if (!found) return;
    const page = found.page + 1;
    if (found.kept) return setLast({ ...found, page, rows: found.kept.first(PAGE * page).map(picked) });
    const next = await find(text, filters, page).catch(() => null);
    if (!next) return;
    const known = new Set(found.rows.map(({ id }) => id));
    const rows = [...found.rows, ...next.rows.filter(({ id }) => !known.has(id))];
    setLast((now) => (now === found ? { ...found, page, rows, total: next.total } : now));
  };

  const retry = () => {
    setLast(undefined);
    renew();
  };

  return { found, isSearching: asked !== '' && !found, more, retry };
}
