import { listItems } from '@/records/definitions/lists';
import type { Defs } from '@/records/definitions/types';

/** Whether a named list holds an item, offered or not. A list that isn't on the phone holds whatever is asked for. */
export type KnowsItem = (list: string, key: string) => boolean;

export const knownItems =
  (defs: Defs | null | undefined): KnowsItem =>
  (list, key) => {
    const items = listItems(defs, list, { activeOnly: false });
    return items.length === 0 || items.some((item) => item.key === key);
  };
