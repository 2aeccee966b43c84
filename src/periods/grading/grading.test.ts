import type { GradingRow } from './GradingRow';
import { gradedRow, type HeldRows, requestedRow, withHeld } from './held';
import {
  type Grading,
  isNews,
  itemsOf,
  NO_TAPS,
  pickOf,
  type Taps,
  tapDoctorKol,
  tapGrade,
  tapKol,
  tapsWithout,
} from './picks';
import { onScale } from './scale';

const row: GradingRow = { id: 'doctor:1', title: 'دکتر راد', grade: '' };
const round: Grading = {
  products: ['P', 'Q', 'R'],
  scale: ['A+', 'A', 'B+', 'B', 'C'],
  perDoctor: false,
  inRound: true,
};
const three = ['A', 'B', 'C'];

test('an old grade finds its place on a shorter scale', () => {
  expect(['A+', 'B+', 'C', 'KOL', '', null].map((grade) => onScale(grade, three))).toEqual([
    'A',
    'B',
    'C',
    null,
    null,
    null,
  ]);
});

test('a grade that was empty on purpose hides the one of before, an unknown one doesn’t', () => {
  const ranks = { P: 'B', Q: 'B', R: 'KOL' };
  const given = { ...row, ranks, grades: { P: { grade: '', kol: null }, Q: { grade: null, kol: null } } };
  expect(['P', 'Q', 'R'].map((product) => pickOf(given, product, NO_TAPS, round).grade)).toEqual([
    null,
    'B',
    null,
  ]);
});

test('a first grade takes the doctor’s KOL mark along until the rep has said otherwise', () => {
  const kol = { ...row, kol: 1 as const };
  const graded = tapGrade(NO_TAPS, kol, 'P', 'A', round);
  expect(pickOf(kol, 'P', graded, round)).toEqual({ grade: 'A', kol: true });
  expect(pickOf(kol, 'P', tapGrade(graded, kol, 'P', 'A', round), round)).toEqual({
    grade: null,
    kol: false,
  });
  const said = tapKol(graded, kol, 'P', round);
  expect(pickOf(kol, 'P', tapGrade(said, kol, 'P', 'B', round), round)).toEqual({ grade: 'B', kol: false });
});

test('outside of a round only changes go out, and a request that is replaced', () => {
  const outside = { ...round, inRound: false };
  const graded = { ...row, ranks: { P: 'A', Q: 'B' } };
  expect(itemsOf(graded, NO_TAPS, outside)).toEqual([]);
  expect(itemsOf(graded, NO_TAPS, round)).toHaveLength(2);
  const asked = { ...graded, pending: { P: { grade: 'C', kol: null } } };
  expect(itemsOf(asked, NO_TAPS, outside)).toEqual([{ product: 'P', grade: 'C', kol: false }]);
});

test('one KOL answer for a doctor without grades stands with the first product', () => {
  const one = { ...round, perDoctor: true };
  const on = tapDoctorKol(NO_TAPS, row);
  expect(itemsOf(row, on, one)).toEqual([{ product: 'P', kol: true }]);
  const kol = { ...row, kol: true };
  const off = tapDoctorKol(NO_TAPS, kol);
  expect(itemsOf(kol, off, { ...one, inRound: false })).toEqual([{ product: 'P', kol: false }]);
});

let seed = 7;
const below = (limit: number) => {
  seed = (seed * 48_271) % 2_147_483_647;
  return seed % limit;
};
const chance = (share: number) => below(100) < share * 100;
const pick = <Value>(values: readonly Value[]) => values[below(values.length)] as Value;
const some = <Value>(make: () => Value) =>
  Object.fromEntries(round.products.filter(() => chance(0.5)).map((product) => [product, make()]));
const anyKol = () => pick([true, false, 0, 1, null] as const);
const randomRow = (): GradingRow => ({
  ...row,
  kol: pick([true, false, 0, 1]),
  grades: some(() => ({ grade: pick(['A', 'C', '', null]), kol: anyKol() })),
  ranks: some(() => pick(['A+', 'B', 'KOL', null])),
  pending: some(() => ({ grade: pick(['B', null]), kol: anyKol() })),
});

const tap = (taps: Taps, target: GradingRow, grading: Grading): Taps => {
  const product = pick(grading.products);
  if (chance(0.6)) return tapGrade(taps, target, product, pick(grading.scale), grading);
  return grading.perDoctor ? tapDoctorKol(taps, target) : tapKol(taps, target, product, grading);
};

test.each([
  ['each product', false],
  ['the doctor', true],
])(
  'however often a sheet with KOL for %s is tapped, saved and opened, the last word stays',
  (_, perDoctor) => {
    for (let run = 0; run < 400; run++) {
      const grading = { ...round, perDoctor, inRound: chance(0.7) };
      let now = randomRow();
      for (let opening = 0; opening < 4; opening++) {
        let taps = NO_TAPS;
        for (let count = below(6); count > 0; count--) taps = tap(taps, now, grading);
        const items = itemsOf(now, taps, grading);
        if (perDoctor) expect(new Set(items.map(({ kol }) => kol)).size).toBeLessThan(2);
        if (!items.length) continue;
        const shown = now;
        const saved = grading.inRound
          ? gradedRow(now, items, perDoctor, '2026-10-07')
          : requestedRow(now, items);
        for (const { product } of items) {
          const last = pickOf(shown, product, taps, grading);
          expect(pickOf(saved, product, NO_TAPS, grading)).toEqual(last);
        }
        expect(isNews(saved, taps, grading)).toBe(false);
        // untouched, it says the same again, or nothing
        for (const again of itemsOf(saved, NO_TAPS, grading)) {
          const before = items.find(({ product }) => product === again.product);
          if (before) expect(again).toEqual(before);
        }
        now = saved;
      }
    }
  },
);

test('what is tapped while a save runs isn’t taken for saved', () => {
  const sent = tapKol(tapGrade(NO_TAPS, row, 'P', 'A', round), row, 'Q', round);
  const later = tapGrade(sent, row, 'P', 'C', round);
  expect(tapsWithout(later, sent)).toEqual({ grades: { P: 'C' }, kols: {} });
  // tapped back to what the list still shows, it is news against the save
  const graded = { ...row, ranks: { P: 'B' } };
  const back = tapGrade(tapGrade(NO_TAPS, graded, 'P', 'A', round), graded, 'P', 'B', round);
  expect(isNews(graded, back, round)).toBe(false);
  expect(isNews(graded, back, round, tapGrade(NO_TAPS, graded, 'P', 'A', round))).toBe(true);
});

test('a saved doctor stands in for the list only until that was read, and while the round is the same', () => {
  const saved = { ...row, graded: true };
  const held: HeldRows = new Map([[row.id, { row: saved, round: 3, at: 100 }]]);
  const list = (more: object) => withHeld({ rows: [row], round: 3, readAt: 50, ...more }, held);
  expect(list({})).toEqual([saved]);
  expect(list({ readAt: 150 })).toEqual([row]);
  expect(list({ round: 4 })).toEqual([row]);
  expect(list({ rows: [], readAt: 150 })).toEqual([saved]);
  expect(list({ rows: [], round: null })).toEqual([]);
});
