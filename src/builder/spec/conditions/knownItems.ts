import { listItems } from '@/records/definitions/lists';
import type { Defs, FieldDef } from '@/records/definitions/types';

/** Whether a field's list holds an item, offered or not. */
export type KnowsItem = (field: FieldDef, key: string) => boolean;

/**
 * Only a list that was chosen since the type was opened is looked into: what has left the old one may stand in records,
 * and the phone's copy may lack what is new. A list that isn't on the phone holds whatever is asked for.
 */
export const knownItems =
  (defs: Defs | null | undefined, loaded: readonly FieldDef[]): KnowsItem =>
  ({ key: field, list }, key) => {
    if (loaded.some((one) => one.key === field && one.list === list)) return true;
    const items = listItems(defs, list, { activeOnly: false });
    return items.length === 0 || items.some((item) => item.key === key);
  };
