import { useState } from 'react';
import { isoDay } from '@/core/format';
import type { GradeItem } from '@/customers/CustomerLine';
import type { CustomerRef } from '@/services/customers';
import type { GradingRow } from './GradingRow';
import { gradedRow, type HeldRows, requestedRow } from './held';
import { isUntapped, NO_TAPS, type Taps, tapsWithout } from './picks';

/** A save as it went out. */
export interface Save {
  row: GradingRow;
  taps: Taps;
  items: GradeItem[];
  /** The open round; null for a request. */
  round: number | null;
  perDoctor: boolean;
}

/** What a rep has tapped and saved on this page. */
export interface GradingWork {
  held: HeldRows;
  requested: ReadonlySet<CustomerRef>;
  /** They stay while a save is under way, and after one that failed, also when the sheet was closed. */
  tapsOf: (id: CustomerRef) => Taps;
  /** Those of them that a save under way has taken along. */
  sentOf: (id: CustomerRef) => Taps;
  /** Doctors with taps: of the open sheet, of a save under way, or of one that failed. */
  tapped: readonly CustomerRef[];
  isSaving: boolean;
  change: (id: CustomerRef, change: (taps: Taps) => Taps) => void;
  begin: (save: Save) => void;
  /** `made` is what the server has taken; nothing after a failure. */
  end: (save: Save, made?: Save) => void;
}

export function useGradingWork(): GradingWork {
  const [taps, setTaps] = useState<ReadonlyMap<CustomerRef, Taps>>(new Map());
  const [underWay, setUnderWay] = useState<readonly Save[]>([]);
  const [held, setHeld] = useState<HeldRows>(new Map());
  const [requested, setRequested] = useState<ReadonlySet<CustomerRef>>(new Set());

  const change = (id: CustomerRef, next: (taps: Taps) => Taps) =>
    setTaps((all) => {
      const mine = next(all.get(id) ?? NO_TAPS);
      const others = new Map(all);
      if (isUntapped(mine)) others.delete(id);
      else others.set(id, mine);
      return others;
    });

  return {
    held,
    requested,
    tapsOf: (id) => taps.get(id) ?? NO_TAPS,
    sentOf: (id) => underWay.findLast(({ row }) => row.id === id)?.taps ?? NO_TAPS,
    tapped: [...taps.keys()],
    isSaving: underWay.length > 0,
    change,
    begin: (save) => setUnderWay((all) => [...all, save]),
    end: (save, made) => {
      setUnderWay((all) => all.filter((one) => one !== save));
      if (!made) return;
      const { row, taps: sent, items, round, perDoctor } = made;
      const next = round === null ? requestedRow(row, items) : gradedRow(row, items, perDoctor, isoDay());
      setHeld((all) => {
        const others = new Map(all);
        others.delete(row.id); // the last one saved stands last
        return others.set(row.id, { row: next, round, at: Date.now() });
      });
      if (round === null) setRequested((all) => new Set(all).add(row.id));
      change(row.id, (now) => tapsWithout(now, sent));
    },
  };
}
