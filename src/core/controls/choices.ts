export interface SelectOption<V> {
  value: V;
  label: string;
  /** A second line. */
  sub?: string | null;
}

export type Options<V> = readonly SelectOption<V>[] | (() => readonly SelectOption<V>[]);

/** A list longer than this gets a search box. */
const NO_SEARCH = 12;

export const searchable = (options: readonly unknown[]): boolean => options.length > NO_SEARCH;

interface Choices<V> {
  rows: readonly SelectOption<V>[];
  /** How many more match, beyond `max`. */
  left: number;
}

/** What the open list shows. The typed text counts only while the box that shows it is there. */
export function choices<V>(options: readonly SelectOption<V>[], typed: string, max = Infinity): Choices<V> {
  const text = searchable(options) ? typed : '';
  // the server may leave out a name; such an option is found by its second line
  const kept = text
    ? options.filter((option) => [option.label, option.sub].some((line) => line?.includes(text)))
    : options;
  return { rows: kept.slice(0, max), left: Math.max(0, kept.length - max) };
}
