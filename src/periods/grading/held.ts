import type { GradeItem } from '@/customers/CustomerLine';
import type { CustomerRef } from '@/services/customers';
import type { GradingRow } from './GradingRow';

/** A doctor as a save has left it. It stands in place of the list's row until the list was read after that. */
interface HeldRow {
  row: GradingRow;
  /** The round in which it was graded; null for a request. */
  round: number | null;
  /** When the save was answered, in ms. */
  at: number;
}

export type HeldRows = ReadonlyMap<CustomerRef, HeldRow>;

/** The doctor after a save in a round: its request, if there was one, has been settled by that. */
export function gradedRow(row: GradingRow, items: readonly GradeItem[], perDoctor: boolean, day: string) {
  const { pending: _, ...rest } = row;
  // an item without a grade leaves that as it was
  const saved = items.map(({ product, grade, kol }) => [
    product,
    {
      grade: grade ?? row.grades?.[product]?.grade ?? null,
      kol: kol == null ? null : kol ? (1 as const) : (0 as const),
      day,
    },
  ]);
  return {
    ...rest,
    grade: row.grade ?? '',
    ...(perDoctor && items[0]?.kol != null && { kol: items[0].kol }),
    grades: { ...row.grades, ...Object.fromEntries(saved) },
    graded: true,
  } satisfies GradingRow;
}

/** The doctor after a save outside of a round: that is a request, in place of any before it. */
export const requestedRow = (row: GradingRow, items: readonly GradeItem[]): GradingRow => ({
  ...row,
  pending: Object.fromEntries(items.map(({ product, grade = null, kol }) => [product, { grade, kol }])),
});

/** For a doctor who isn't on the list. */
export function heldRow(held: HeldRows, id: CustomerRef, round: number | null): GradingRow | undefined {
  const own = held.get(id);
  return own?.round === round ? own.row : undefined;
}

interface Listed {
  rows: readonly GradingRow[];
  /** The open round. */
  round: number | null;
  /** When the rows were read, in ms. */
  readAt: number | undefined;
}

/**
 * The list with what was saved from it. A doctor who has left it since, because nothing is left to do there, stays at its
 * end while the same round is open.
 */
export function withHeld({ rows, round, readAt = 0 }: Listed, held: HeldRows): GradingRow[] {
  const counts = (one: HeldRow | undefined): one is HeldRow => !!one && one.round === round;
  const shown = rows.map((row) => {
    const own = held.get(row.id);
    return counts(own) && own.at > readAt ? own.row : row;
  });
  const listed = new Set(rows.map(({ id }) => id));
  const gone = [...held.values()].filter(
    (one) => counts(one) && one.round !== null && !listed.has(one.row.id),
  );
  return [...shown, ...gone.map(({ row }) => row)];
}
