import { isSame } from './layOver';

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
  const id = (item: Item) => String(key(item));
  // who has changed nothing takes the others' order too
  if (isSame(mine.map(id), begun.map(id))) return [...now];
  const before = new Set(begun.map(id));
  const wanted = new Set(mine.map(id));
  const there = new Map(now.map((item) => [id(item), item]));
  const list = mine
    .filter((item) => there.has(id(item)) || !before.has(id(item)))
    .map((item) => there.get(id(item)) ?? item);
  // what others have added keeps its place behind what it follows
  now.forEach((item, at) => {
    if (wanted.has(id(item)) || before.has(id(item))) return;
    const earlier = new Set(now.slice(0, at).map(id));
    list.splice(list.findLastIndex((one) => earlier.has(id(one))) + 1, 0, item);
  });
  return list;
}
