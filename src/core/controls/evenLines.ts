/**
 * Spreads items over as few lines as they need, each about as long as the others: none stands alone under a full line.
 * `widthOf` is what an item takes at least.
 */
export function evenLines<Item>(
  items: readonly Item[],
  widthOf: (item: Item) => number,
  room: number,
  gap: number,
): Item[][] {
  const fits = (line: readonly Item[]) => line.reduce((sum, item) => sum + widthOf(item) + gap, -gap) <= room;
  for (let count = 1; count < items.length; count += 1) {
    const lines = spread(items, count);
    if (lines.every(fits)) return lines;
  }
  return items.map((item) => [item]);
}

function spread<Item>(items: readonly Item[], count: number): Item[][] {
  const long = Math.ceil(items.length / count);
  return Array.from({ length: Math.ceil(items.length / long) }, (_, at) =>
    items.slice(at * long, (at + 1) * long),
  );
}
