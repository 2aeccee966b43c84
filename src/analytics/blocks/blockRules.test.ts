import type { BiBlock, LineBlock } from '../context';
import { blockDrill, isDrawn, moreHref, partialOf } from './blockRules';
import { groups } from './layout';

test.each([
  ['/visits', 'month', '/visits?period=month'],
  ['/visits?rep=7', 'month', '/visits?rep=7&period=month'],
  ['/visits', 'custom', '/visits'],
  ['/visits', undefined, '/visits'],
])('%s in the period %s leads to %s', (href, period, led) => expect(moreHref(href, period)).toBe(led));

test('the point of a running week', () => {
  const line = { kind: 'line', labels: ['a', 'b', 'c'] } as LineBlock;
  const until = (end: string) => ({ key: 'month', label: '', start: '2026-06-01', end });
  const index = (block: Partial<LineBlock>, end = '2026-06-30') =>
    partialOf({ ...line, ...block }, until(end), '2026-06-10')?.index;
  expect([index({}), index({}, '2026-06-10'), index({}, '2026-06-09')]).toEqual([2, 2, undefined]);
  expect([index({ partial: null }), index({ partial: 1 }, '2026-06-09')]).toEqual([undefined, 1]);

  const point = { index: 1, note: '' };
  expect([isDrawn(point, [1, 2]), isDrawn(point, [1, null]), isDrawn({ ...point, index: 0 }, [1])]).toEqual([
    true,
    false,
    false,
  ]);
});

test('what a block’s records are narrowed by', () => {
  const block = (more: object) => ({ id: 'x', title: '', ...more }) as BiBlock;
  expect(blockDrill(block({ kind: 'list', drill: 'frequency' }))).toEqual({ metric: 'frequency', bucket: 0 });
  expect(blockDrill(block({ kind: 'bars', drill: 'messages' }))).toEqual({ metric: 'messages' });
  expect(blockDrill(block({ kind: 'bars' }))).toBeUndefined();
});

test('wide blocks stand alone, the others side by side', () => {
  const kinds = ['line', 'bars', 'scorecard', 'product_table', 'new', 'list'];
  const blocks = kinds.map((kind) => ({ id: kind, kind, title: '' }) as BiBlock);
  expect(groups(blocks).map((group) => group.map(({ kind }) => kind))).toEqual([
    ['line', 'bars'],
    ['scorecard'],
    ['product_table'],
    ['new', 'list'],
  ]);
});
