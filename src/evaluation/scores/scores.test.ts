import type { EvalSpec } from '../EvalForm';
import { DEFAULT_LEVELS, levelOf, type ScoreLevel } from './levels';
import { round1 } from './round1';
import { scoreOf } from './scoreOf';
import { pctTone, scoreTone } from './tones';

/** The exact value of a number as a fraction of whole numbers. */
function fractionOf(value: number): [over: bigint, under: bigint] {
  let under = 1n;
  let over = value;
  while (!Number.isInteger(over)) {
    over *= 2; // exact
    under *= 2n;
  }
  return [BigInt(over), under];
}

test('a number is rounded by its exact value, an exact half to the even tenth', () => {
  const sums = Array.from({ length: 4001 }, (_, at) => at / 40);
  const awkward = [84.95, 69.95, 2.05, 2.45, 0.15, 83.75, 81.25, 100 / 3, 0.1 + 0.2, 12.5 * 0.7];
  for (const value of [...sums, ...awkward]) {
    const [over, under] = fractionOf(value);
    const whole = (over * 10n) / under;
    const twice = 2n * ((over * 10n) % under);
    const up = twice > under || (twice === under && whole % 2n === 1n);
    expect([value, round1(value)]).toEqual([value, Number(whole + (up ? 1n : 0n)) / 10]);
  }
});

/** Weight and number of criteria of each dimension; the criteria are called "a1", "a2", "b1", … */
const form = (...dims: [weight: number, criteria: number][]): EvalSpec => ({
  dims: dims.map(([weight, count], at) => {
    const key = 'abcdefghij'.charAt(at);
    const criteria = Array.from({ length: count }, (_, n) => ({ key: `${key}${n + 1}`, label: '' }));
    return { key, label: key, weight, criteria };
  }),
});
const scored = (spec: EvalSpec, ...scores: number[]) => {
  const keys = spec.dims.flatMap(({ criteria }) => criteria.map(({ key }) => key));
  return scoreOf(spec, Object.fromEntries(keys.map((key, at) => [key, scores[at] ?? 0])));
};

const A = form([50, 2], [50, 4]);
const B = form([25, 4], [75, 3]);

test.each([
  [A, [4, 3, 5, 4, 4, 2], [35, 37.5], [70, 75], 72.5, 'خوب'],
  [B, [4, 4, 3, 4, 5, 4, 4], [18.8, 65], [75, 87], 83.8, 'خوب'],
  [B, [4, 3, 3, 3, 5, 4, 4], [16.2, 65], [65, 87], 81.2, 'خوب'],
  [B, [1, 1, 1, 1, 1, 1, 1], [5, 15], [20, 20], 20, 'نیازمند بهبود'],
  [B, [4, 4, 3, 4, 5, 4], [18.8, 45], [75, 60], 63.8, 'متوسط'],
])('worked example %#', (spec, scores, [a, b], [pctA, pctB], total, level) => {
  const result = scored(spec, ...scores);
  expect(result).toMatchObject({ total, level, got: { a, b }, dims: { a: pctA, b: pctB } });
  expect(result.scored).toBe(scores.length);
});

test('what has no score is named in the order of the form, and a dimension without weight adds nothing', () => {
  const result = scored(form([100, 2], [0, 2]), 0, 4, 5);
  expect(result).toMatchObject({ total: 40, got: { b: 0 }, dims: { b: 0 }, scored: 2, count: 4 });
  expect(result.missing.map(({ key }) => key)).toEqual(['a1', 'b2']);
});

test('a value has the level that it reaches, and its colour', () => {
  const high: ScoreLevel[] = [
    [90, 'عالی'],
    [80, 'خوب'],
  ];
  expect([85, 84.9, 0].map((value) => levelOf(DEFAULT_LEVELS, value))).toEqual([
    'خیلی خوب',
    'خوب',
    'نیازمند بهبود',
  ]);
  expect(levelOf(high, 10)).toBe('خوب');
  const tones = (count: number) =>
    Array.from({ length: count }, (_, at) =>
      scoreTone(
        count - at,
        Array.from({ length: count }, (_, n) => [count - n, '']),
      ),
    );
  expect([2, 3, 4, 6].map(tones)).toEqual([
    ['green', 'red'],
    ['green', 'amber', 'red'],
    ['green', 'teal', 'amber', 'red'],
    ['green', 'teal', 'amber', 'amber', 'amber', 'red'],
  ]);
  expect([scoreTone(10, high), pctTone(null), pctTone(70)]).toEqual(['red', 'neutral', 'teal']);
});
