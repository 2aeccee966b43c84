export const GAP = 12;

const LEAST = 200;

interface TileRow<Tile> {
  tiles: Tile[];
  /** Of each tile in it. */
  width: number;
}

/** Deals the tiles to rows that differ by one at most; each row fills the width. */
export function tileRows<Tile>(tiles: readonly Tile[], width: number): TileRow<Tile>[] {
  const columns = Math.min(4, Math.max(2, Math.floor((width + GAP) / (LEAST + GAP))));
  const count = Math.max(1, Math.ceil(tiles.length / columns));
  const each = Math.floor(tiles.length / count);
  const longer = tiles.length % count;
  return Array.from({ length: count }, (_, row) => {
    const from = row * each + Math.min(row, longer);
    const own = tiles.slice(from, from + each + (row < longer ? 1 : 0));
    return { tiles: own, width: Math.floor((width - GAP * (own.length - 1)) / Math.max(1, own.length)) };
  });
}
