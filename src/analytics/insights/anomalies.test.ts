import { byRep, isSerious, mostPressing } from './anomalies';
import type { Anomaly } from './InsightsData';

/** The same at every run. */
function random(seed: number) {
  let state = seed;
  return (below: number) => {
    state = (state * 48271) % 2147483647;
    return state % below;
  };
}

const REPS = ['سارا', 'امیر', 'الهام', 'پویا'];

function someAnomalies(seed: number): Anomaly[] {
  const pick = random(seed);
  return Array.from({ length: pick(14) }, (_, at) => ({
    rep: REPS[pick(REPS.length)] ?? '',
    level: pick(3) === 0 ? 'bad' : 'warn',
    text: String(at),
  }));
}

const place = (list: readonly Anomaly[], item: Anomaly) => list.indexOf(item);

test('every anomaly is listed once, in the order in which it needs attention', () => {
  for (let seed = 1; seed < 60; seed++) {
    const all = someAnomalies(seed);
    const groups = byRep(all);
    const listed = groups.flatMap(({ items }) => items);
    expect(new Set(listed)).toEqual(new Set(all));
    expect(listed).toHaveLength(all.length);

    for (const [at, group] of groups.entries()) {
      expect(new Set(group.items.map(({ rep }) => rep))).toEqual(new Set([group.rep]));
      const next = groups[at + 1];
      if (!next) continue;
      const size = group.items.length - next.items.length;
      const first = (one: typeof group) => all.findIndex(({ rep }) => rep === one.rep);
      expect(group.serious - next.serious || size || first(next) - first(group)).toBeGreaterThan(0);
    }

    const top = mostPressing(all, 5);
    expect(top).toHaveLength(Math.min(5, all.length));
    const sizeOf = ({ rep }: Anomaly) => all.filter((one) => one.rep === rep).length;
    const rank = (item: Anomaly) => [Number(isSerious(item)), sizeOf(item), -place(all, item)];
    for (const shown of top)
      for (const other of all) {
        if (place(top, other) >= 0 && place(top, other) <= place(top, shown)) continue;
        const [a, b] = [rank(shown), rank(other)];
        const differing = a.findIndex((value, key) => value !== b[key]);
        expect(a[differing]).toBeGreaterThan(b[differing] as number);
      }
  }
});
