import type { Defs, ListItem } from './types';

type Held = Defs | null | undefined;

const NONE: readonly ListItem[] = [];

const listOf = (defs: Held, name: string | null | undefined) =>
  (name && defs && Object.hasOwn(defs.lists, name) && defs.lists[name]) || NONE;

/** What a list offers; with `activeOnly: false` also what it no longer does. */
export function listItems(
  defs: Held,
  name: string | null | undefined,
  { activeOnly = true } = {},
): readonly ListItem[] {
  const items = listOf(defs, name);
  return activeOnly ? items.filter(({ active }) => active) : items;
}

const indexes = new WeakMap<readonly ListItem[], Map<string, ListItem>>();

function itemOf(defs: Held, name: string | null | undefined, key: string): ListItem | undefined {
  const items = listOf(defs, name);
  let index = indexes.get(items);
  if (!index) {
    // the first of two with the same key counts
    index = new Map([...items].reverse().map((item) => [item.key, item]));
    indexes.set(items, index);
  }
  return index.get(key);
}

/** The name of a choice, also of one that is no longer offered; its key when the list doesn't have it. */
export const listLabel = (defs: Held, name: string | null | undefined, key: string): string =>
  itemOf(defs, name, key)?.label ?? key;

export const hasTag = (defs: Held, name: string | null | undefined, key: string, tag: string): boolean =>
  itemOf(defs, name, key)?.tags.includes(tag) ?? false;
