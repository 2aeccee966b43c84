import { targetShare } from '@/day/targets';
import { flagScore, type TeamKpiRow } from '@/desk/team';
import { choicesOf, inForce, matches, NO_FILTER, type RepFilter } from './repFilter';
import { repGroups } from './repGroups';

/** The same numbers at each run. */
function randomFrom(seed: number) {
  let state = seed;
  return (below: number) => {
    state = (state * 48_271) % 2_147_483_647;
    return state % below;
  };
}

const random = randomFrom(1405);
const pick = <Item>(items: readonly Item[]) => items[random(items.length)] as Item;

const row = (at: number): TeamKpiRow => ({
  rep: {
    id: String(at),
    name: pick(['سارا', 'Ali', 'رضا']) + at,
    username: `rep${at}`,
    manager_id: pick(['101', '102', null]),
    line: pick(['Cardio', 'CNS', null]),
    unit: pick(['مطب', null]),
    active: pick([true, true, false]),
  },
  active: pick([true, undefined, false]),
  flags: pick([[], null, ['پوشش کم'], ['بدون دابل', 'معوق']]),
  visits: random(40),
  target: pick([0, 20, 40]),
});

test('whoever passes the filter is listed once, the most urgent first', () => {
  for (let round = 0; round < 200; round++) {
    const rows = Array.from({ length: random(14) }, (_, at) => row(at));
    const typed: RepFilter = {
      text: pick(['', ' REP1', 'سارا', '۱']),
      manager: pick([null, '101', '999']),
      line: pick([null, 'CNS']),
      unit: pick([null, 'مطب']),
    };
    const choices = choicesOf(rows);
    const filter = inForce(typed, choices);
    const passing = rows.filter((one) => matches(one, filter));
    // a filter that nobody sees hides nobody
    if (rows.length <= 5) expect(passing).toEqual(rows);
    if (typed.unit) expect(filter.unit).toBeNull();

    const { working, idle, inactive } = repGroups(passing);
    const listed = [...working, ...idle, ...inactive];
    expect(new Set(listed)).toEqual(new Set(passing));
    expect(listed).toHaveLength(passing.length);
    for (const [at, one] of working.entries()) {
      const next = working[at + 1];
      if (!next) continue;
      const scores = [flagScore(one), flagScore(next)] as const;
      expect(scores[0]).toBeGreaterThanOrEqual(scores[1]);
      if (scores[0] === scores[1]) expect(targetShare(one)).toBeLessThanOrEqual(targetShare(next));
    }
  }
});

test('names and codes are found however they are typed', () => {
  const rep = { ...row(105), rep: { id: '105', name: 'علي كاظمی', username: 'Ali.K', active: true } };
  const found = (text: string) => matches(rep, { ...NO_FILTER, text });
  expect(['علی', 'کاظمی ', 'ali.k', '۱۰۵', ''].map(found)).toEqual([true, true, true, true, true]);
  expect(found('رضا')).toBe(false);
});
