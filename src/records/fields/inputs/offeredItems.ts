import { type Defs, type ListItem, listItems } from '@/records/definitions';

/** What a list offers to somebody who has chosen these: what it no longer offers can still be taken off. */
export const offeredItems = (
  defs: Defs | undefined,
  list: string | null | undefined,
  chosen: readonly string[],
): ListItem[] =>
  listItems(defs, list, { activeOnly: false }).filter(({ key, active }) => active || chosen.includes(key));
