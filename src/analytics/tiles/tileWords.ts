import { type BiTile, deltaWords, fmt, valueParts } from '../context';

/** The whole target and what should be there by now are two things only while the period runs. */
export const expectedNow = ({ target, expected }: BiTile): number | undefined =>
  expected != null && Math.abs(expected - (target ?? 0)) > 1e-9 ? expected : undefined;

export function targetLine(tile: BiTile): string | undefined {
  if (tile.target == null) return undefined;
  const expected = expectedNow(tile);
  const target = `هدف ${fmt(tile.unit, tile.target)}`;
  return expected === undefined ? target : `${target} · تا امروز ${fmt(tile.unit, expected)}`;
}

/** The end of the bar's scale; left to the bar where the unit has none of its own. */
export function scaleEnd({ unit, value, target }: BiTile): number | undefined {
  if (unit === 'pct') return Math.max(1, value ?? 0, target ?? 0);
  return unit === 'score' ? 100 : undefined;
}

/** The tile in one sentence. */
export function spokenTile(tile: BiTile, against: string | undefined): string {
  return [
    tile.label,
    valueParts(tile.unit, tile.value).join(' '),
    tile.status !== 'none' && tile.status_fa,
    targetLine(tile),
    deltaWords(tile, against)?.text,
    tile.low_n && 'نمونه کم',
    tile.mock && 'داده نمایشی',
  ]
    .filter(Boolean)
    .join('، ');
}
