import type { PlanEntry } from '@/day/PlanEntry';
import { arranged, byHours, movedUp } from './dayOrder';

const item = (id: number, more: Partial<PlanEntry> = {}) => ({ id, state: 'planned', ...more }) as PlanEntry;
const ids = (items: readonly PlanEntry[]) => items.map(({ id }) => id);

test('whatever is read anew meanwhile, nothing is lost, doubled or moved', () => {
  let seed = 7;
  const random = (below: number) => {
    seed = (seed * 48_271) % 2_147_483_647;
    return seed % below;
  };
  for (let round = 0; round < 300; round++) {
    let plans = Array.from({ length: 2 + random(8) }, (_, at) => item(at + 1));
    let order: number[] = [];
    for (let step = 0; step < 8; step++) {
      const before = arranged(order, plans);
      if (random(2)) order = ids(movedUp(before, random(before.length)));
      const mine = ids(arranged(order, plans));

      const gone = random(12);
      plans = plans
        .filter(({ id }) => id !== gone)
        .map((one) => (random(9) ? one : item(one.id, { state: 'cancelled' })))
        .sort(() => random(3) - 1);
      if (random(2)) plans = [item(100 + round * 10 + step), ...plans];

      const left = plans.filter(({ state }) => state !== 'cancelled');
      const now = ids(arranged(order, plans));
      expect([...now].sort()).toEqual(ids(left).sort());
      // once the rep has arranged something, that stays, and the rest comes after it
      const kept = order.length > 0 ? mine.filter((id) => now.includes(id) && order.includes(id)) : [];
      expect(now.slice(0, kept.length)).toEqual(kept);
    }
  }
});

test('sorts by appointment, then by when the office opens; the rest keeps its order at the end', () => {
  const items = [
    item(1),
    item(2, { hours: [660, 780] }),
    item(3, { time: '10:00' }),
    item(4, { hours: [570, 700] }),
    item(5),
    item(6, { hours: [0, 60] }),
  ];
  expect(ids(byHours(items))).toEqual([6, 4, 3, 2, 1, 5]);
});
