import { fromMeta, parseKept, withTypes } from './clean';
import { holds } from './conditions';
import { activityKind, familyOfType } from './families';
import { missingRequired, shownValues, visibleFields } from './fields';
import { stepSettings } from './steps';
import type { Condition, FieldDef, TypeSpec } from './types';

describe('a condition', () => {
  const when = (op: string, value?: unknown) => ({ field: 'f', op, value }) as Condition;
  const FILLED = [0, false, 'x', ['x']];
  const EMPTY = [undefined, null, '  ', [], {}];

  test.each<[Condition | null | undefined, unknown[], unknown[]]>([
    [undefined, [1], []],
    [when('filled'), FILLED, EMPTY],
    [when('empty'), EMPTY, FILLED],
    [when('=', 'b'), ['b', ['a', 'b']], ['B', ' b', ['a'], undefined]],
    [when('=', 5), [5], ['5', true]],
    [when('=', ['b']), [], ['b', ['b']]],
    [when('≠', 'b'), ['a', ['a'], undefined, ''], ['b', ['a', 'b']]],
    [when('in', ['a', 'b']), ['a', ['c', 'b']], ['c', undefined]],
    [when('in', 'ab'), [], ['a', 'ab']],
    [when('>', 9), [10], [9, '10', true, undefined]],
    [when('<', '2026-03-21'), ['2026-03-20'], ['2026-03-21', 20260320, '']],
    [{ all: [] }, ['x'], []],
    [{ any: [] }, [], ['x']],
    [{ any: [when('=', 1), { all: [when('>', 3), when('<', 5)] }] }, [1, 4], [2, 5]],
    ['f' as never, [], ['x']],
    [[] as never, [], ['x']],
    [{ op: 'empty' } as never, [], [undefined]],
    [{ any: [null] } as never, [], ['x']],
  ])('%j', (condition, holding, failing) => {
    expect(holding.filter((value) => !holds(condition, { f: value }))).toEqual([]);
    expect(failing.filter((value) => holds(condition, { f: value }))).toEqual([]);
  });
});

const spec = (fields: Partial<FieldDef>[]): TypeSpec => ({
  steps: [],
  fields: fields.map((field, at) => ({ key: `f${at}`, kind: 'text', ...field })),
});

describe('which fields show', () => {
  /** Made-up numbers, alike at every run. */
  let seed = 1405;
  const below = (limit: number) => {
    seed = (seed * 48271) % 2147483647;
    return seed % limit;
  };
  const VALUES = [undefined, '', 'x', 'y', 0, 3, true, false, ['x'], ['x', 'y'], []];
  const OPS = ['=', '≠', 'in', 'filled', 'empty', '>', '<'] as const;
  const pick = <Item>(items: readonly Item[]) => items[below(items.length)] as Item;

  function randomCondition(keys: string[], depth = 0): Condition {
    if (depth < 2 && below(3) === 0) {
      const members = Array.from({ length: below(3) + 1 }, () => randomCondition(keys, depth + 1));
      return below(2) ? { all: members } : { any: members };
    }
    const op = pick(OPS);
    return { field: pick(keys), op, value: op === 'in' ? ['x', 3] : pick(['x', 'y', 3, true]) };
  }

  test('is what an evaluation in the order of dependence says, whatever the order of the fields', () => {
    for (let run = 0; run < 3000; run++) {
      const keys = Array.from({ length: 2 + below(7) }, (_, at) => `f${at}`).sort(() => below(3) - 1);
      const ordered = keys.map((key, at): Partial<FieldDef> => {
        const show_if = at && below(4) ? randomCondition(keys.slice(0, at)) : undefined;
        return { key, show_if };
      });
      const given = Object.fromEntries([...keys, 'other'].map((key) => [key, pick(VALUES)]));

      const left: Record<string, unknown> = { ...given };
      const shown = ordered.filter(({ key = '', show_if }) => {
        const isShown = holds(show_if, left);
        if (!isShown) delete left[key];
        return isShown;
      });

      const mixed = spec([...ordered].sort((a, b) => String(a.key).localeCompare(String(b.key))));
      expect(visibleFields(mixed, given)).toEqual(new Set(shown.map(({ key }) => key)));
      expect(shownValues(mixed, given)).toEqual(left);
    }
  });

  test('settles in a circle too: what is hidden once is gone', () => {
    const circle = spec([
      { show_if: { field: 'f1', op: 'empty' } },
      { show_if: { field: 'f0', op: 'filled' } },
      { show_if: { field: 'f1', op: 'filled' } },
    ]);
    expect(shownValues(circle, { f0: 'a', f1: 'b', f2: 'c' })).toEqual({});
  });

  test('a field that comes back has its value, and is not missing', () => {
    const fields = spec([
      { required: true, show_if: { field: 'f1', op: '≠', value: 'x' } },
      { show_if: { field: 'f2', op: '=', value: true } },
      { kind: 'yes_no' },
      { kind: 'note', required: true },
      { required_if: { field: 'f1', op: 'filled' } },
    ]);
    expect(shownValues(fields, { f0: 'typed', f1: 'x', f2: false })).toEqual({ f0: 'typed', f2: false });
    expect(missingRequired(fields, { f0: 'typed', f1: 'x', f2: false })).toEqual([]);
    expect(missingRequired(fields, { f0: 'typed', f1: 'y', f2: true })).toEqual(['f4']);
    expect(missingRequired(fields, { f1: 'x', f2: false })).toEqual(['f0']);
  });
});

test('one odd type, field, step or item never takes the rest away', () => {
  const lists = fromMeta({
    defs_version: 7,
    lists: { a: [{ key: 'x' }, { key: '' }, null, { key: 'y', label: 'ی', active: false }], b: 'odd' },
  });
  const step = { step: 'head', settings: { title: 'sometimes', kind_list: 'a', note: 'yes', kinds: [1] } };
  const type = {
    code: 'tea',
    base: 'event',
    name: '',
    version: 2,
    spec: {
      steps: [step, 5, { step: 'done', on: false }, { step: 'checkin' }],
      fields: [null, { key: 'f1' }],
    },
  };
  const defs = withTypes(lists as NonNullable<typeof lists>, {
    types: [type, { ...type, code: 'old', spec: { fields: [] } }, 'odd'],
    cards: {},
  });

  expect(defs.lists).toEqual({
    a: [
      { key: 'x', label: 'x', active: true, tags: [] },
      { key: 'y', label: 'ی', active: false, tags: [] },
    ],
  });
  expect(defs.types.map(({ code, name }) => [code, name])).toEqual([['tea', 'tea']]);
  expect(defs.types[0]?.spec.fields).toEqual([]);
  expect(stepSettings(defs.types[0]?.spec, 'head')).toEqual({
    title: 'optional',
    title_label: '',
    kind_list: 'a',
    kind_label: '',
    note: false,
  });
  expect([familyOfType(defs.types[0]), activityKind(defs.types[0])]).toEqual(['activity', 'nf']);
  expect(parseKept(JSON.stringify(defs))).toEqual(defs);
  expect([parseKept('{'), parseKept('[]'), fromMeta({ defs_version: 7 })]).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
});
