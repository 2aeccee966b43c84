import { fa } from '@/core/format';
import { CAT_MAX } from './categories';
import { isNumber, sum, type Value } from './values';

export interface StackKey {
  key: string;
  label: string;
}

export interface StackRow {
  label: string;
  /** By category key. */
  values: Readonly<Record<string, Value>>;
  /** When it is more than the categories add up to, the rest is shown too. */
  total?: Value;
  /** The label reads from left to right. */
  ltr?: boolean;
}

/** A part of a row. */
export interface StackSegment {
  /** The category, `CAT_MAX` for the rest: also what its colour goes by. */
  category: number;
  label: string;
  value: number;
  /** Of the whole row, as whole percent; rounded one by one, they need not make 100. */
  share: string;
}

/** What a row consists of, and how much that is in all. */
export function shares(row: StackRow, keys: readonly StackKey[], otherLabel: string) {
  const parts = keys.slice(0, CAT_MAX).map(({ key, label }, category) => {
    const value = row.values[key];
    return { category, label, value: isNumber(value) ? value : 0 };
  });
  const known = sum(parts.map(({ value }) => value));
  const rest = (row.total ?? sum(Object.values(row.values))) - known;
  if (rest > 0) parts.push({ category: CAT_MAX, label: otherLabel, value: rest });
  const total = sum(parts.map(({ value }) => value));
  const segments = parts
    .filter(({ value }) => value > 0)
    .map(
      (part): StackSegment => ({ ...part, share: `${fa(Math.round((part.value / (total || 1)) * 100))}٪` }),
    );
  return { segments, total };
}
