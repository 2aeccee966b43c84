/**
 * What was added to a list and taken out of it since it was `begun`, done to what stands there by now. Items are known by
 * `key`: an id is a number here and a text there.
 */
export function relisted<Item>(
  mine: readonly Item[],
  begun: readonly Item[],
  now: readonly Item[],
  key: (item: Item) => unknown = (item) => item,
): Item[] {
  const keysOf = (items: readonly Item[]) => new Set(items.map((item) => String(key(item))));
  const [wanted, before, there] = [keysOf(mine), keysOf(begun), keysOf(now)];
  const has = (keys: Set<string>, item: Item) => keys.has(String(key(item)));
  return [
    ...now.filter((item) => has(wanted, item) || !has(before, item)),
    ...mine.filter((item) => !has(before, item) && !has(there, item)),
  ];
}
