import { eventHow } from '@/records/definitions/families';
import type { FieldDef } from '@/records/definitions/types';
import { isDirty } from './changes';
import { checkSpec } from './checkSpec';
import { knownItems } from './conditions/knownItems';
import type { DraftSpec } from './DraftSpec';
import { exampleCatalogue as catalogue, exampleSpec } from './example.fixture';
import {
  dropField,
  fieldChanged,
  nextKey,
  placeField,
  putField,
  rekind,
  setRetired,
  tidyField,
  withStage,
} from './fields';
import { keysInSteps, stepRefs, withoutGoneFields } from './references';
import { eventBlock } from './rights';
import { setOn, setSetting } from './settings';
import { changeEntry, setStep } from './steps';
import { parseChanges } from './TypeChanges';
import { EVENT, INVITED, peopleOf, setPeople, setStepSetting, setWay, switchStep, WAYS } from './ways';
import { waysProblem } from './waysProblem';

const keys = ({ fields }: Pick<DraftSpec, 'fields'>) => fields.map(({ key }) => key).join(' ');

describe('fields', () => {
  const field = (key: string, more: Partial<FieldDef> = {}): FieldDef => ({
    key,
    kind: 'text',
    label: key,
    ...more,
  });

  test('an attribute that is changed and changed back leaves the field as it was loaded', () => {
    for (const loaded of [
      field('a', { required: false, help: '' }),
      field('a'),
      field('a', { stage: null }),
    ]) {
      const changed = {
        ...tidyField({ ...loaded, required: true, help: 'x' }, loaded),
        required: false,
        help: '',
      };
      const back = tidyField(withStage(withStage(changed, 'plan', loaded), 'both', loaded), loaded);
      expect(back).toEqual(loaded);
      expect(fieldChanged(back, loaded)).toBe(false);
    }
    // "no" is a default like any other
    expect(tidyField(field('a', { kind: 'yes_no', default: false }), undefined).default).toBe(false);
  });

  test('a field moves among those that are asked, and retired ones stay where they are', () => {
    const fields = [field('a'), field('r', { retired: true }), field('b'), field('c')];
    expect(keys({ fields: placeField(fields, 'c', 0) })).toBe('c r a b');
    expect(keys({ fields: placeField(fields, 'a', 9) })).toBe('b r c a');
    expect(placeField(fields, 'a', 0)).toBe(fields);
  });

  test('the conditions of the others forget a field that goes, and it comes back without them', () => {
    const spec = exampleSpec();
    expect(dropField(spec, 'people').fields).toEqual([
      { key: 'budget', kind: 'money', label: 'بودجه', stage: 'plan' },
    ]);
    const retired = setRetired(spec, 'people', true, spec.fields[0]);
    expect(retired.fields[1]).not.toHaveProperty('show_if');
    expect(setRetired(retired, 'people', false, spec.fields[0]).fields[0]).toEqual(spec.fields[0]);
  });

  test('another kind keeps what both kinds have', () => {
    const kinds = [
      { kind: 'text' as const, label: '', settings: ['max' as const], listed: false, default: true },
    ];
    const money = field('a', { kind: 'money', min: 1, max: 100, whole: true, default: 5, required: true });
    // what was typed as 10 tomans stays a 10
    expect(rekind(money, 'text', kinds)).toEqual(field('a', { max: 10, required: true }));
    expect(rekind(money, 'note', kinds)).toEqual(field('a', { kind: 'note' }));
  });

  test('an amount and a plain number show the same when one becomes the other, conditions included', () => {
    const settings = ['min' as const, 'max' as const];
    const kinds = (['number', 'money'] as const).map((kind) => ({
      kind,
      label: '',
      settings,
      listed: false,
      default: true,
    }));
    const more = { op: '>', value: 50_000 } as const;
    const spec = exampleSpec({
      fields: [
        field('cost', { kind: 'number', max: 50_000 }),
        field('why', {
          show_if: {
            any: [
              { field: 'cost', ...more },
              { field: 'other', ...more },
            ],
          },
          required_if: { field: 'cost', op: 'in', value: [1, 2.5] },
        }),
      ],
    });
    const [number] = spec.fields as [FieldDef];
    const money = rekind(number, 'money', kinds);
    expect(money.max).toBe(500_000);
    const paid = putField(spec, money);
    expect(paid.fields[1]).toMatchObject({
      show_if: { any: [{ value: 500_000 }, { value: 50_000 }] },
      required_if: { value: [10, 25] },
    });
    expect(putField(paid, rekind(money, 'number', kinds))).toEqual(spec);
  });

  test('no key comes twice, not even one that only a step remembers', () => {
    expect([nextKey([]), nextKey(['f1', 'f2', 'f10', 'x70'])]).toEqual(['f1', 'f11']);
    const settings = { people_field: 'f3', fills: ['f12'], prompt: 'از {field:f14} و {report}' };
    expect(nextKey(keysInSteps([{ id: 'a', step: 'a', settings }]))).toBe('f15');
  });
});

describe('steps', () => {
  const loaded = exampleSpec({
    steps: [
      { id: 'warn', step: 'other' },
      { id: 'plan', step: 'plan', settings: { lock: false } },
      { id: 'head', step: 'head' },
    ],
  });

  test('a step or a setting that is changed and changed back leaves nothing to save', () => {
    for (const code of ['plan', 'head', 'attendance', 'llm']) {
      const isOn = loaded.steps.some(({ step }) => step === code);
      const switched = setStep(loaded, code, !isOn, catalogue, loaded);
      expect(isDirty(switched, loaded, catalogue)).toBe(true);
      expect(setStep(switched, code, isOn, catalogue, loaded)).toEqual(loaded);
    }
    const plan = loaded.steps[1];
    for (const [key, usual] of [
      ['lock', false],
      ['time', 'optional'],
    ] as const) {
      const put = (spec: DraftSpec, value: unknown) =>
        changeEntry(spec, 'plan', (entry) => setSetting(entry, { key, default: usual }, value, plan));
      const changed = put(loaded, 'x');
      expect(isDirty(changed, loaded, catalogue)).toBe(true);
      expect(put(changed, usual)).toEqual(loaded);
    }
    expect(setOn({ id: 'a', step: 'a', on: false }, true, { id: 'a', step: 'a' })).toEqual({
      id: 'a',
      step: 'a',
    });
  });

  test('a new step goes where it belongs, under an id that is free', () => {
    const first = setStep(loaded, 'approval_before', true, catalogue, loaded);
    expect(setStep(first, 'warn', true, catalogue, loaded).steps.map(({ id }) => id)).toEqual([
      'warn',
      'plan',
      'approval_before',
      'head',
      'warn_2',
    ]);
  });

  test('fields that are gone go from the steps that hide their settings, and from no others', () => {
    const settings = { people_field: 'gone', budget_field: 'budget' };
    const spec = exampleSpec({
      steps: [
        { id: 'done', step: 'done' },
        { id: 'approval_before', step: 'approval_before', on: false, settings },
        { id: 'ai_1', step: 'llm', on: false, settings: { fills: ['gone', 'people'] } },
      ],
    });
    const healed = withoutGoneFields(spec, catalogue, spec);
    expect(healed.steps[1]?.settings).toEqual({ people_field: null, budget_field: 'budget' });
    expect(stepRefs(healed.steps, catalogue, 'gone')).toEqual(['«fills» در گام «llm»']);
    expect(checkSpec(healed, catalogue).map(({ text }) => text)).toEqual([
      'فیلد انتخاب‌شده برای «fills» در گام «llm» در این نوع نیست.',
    ]);
    expect(withoutGoneFields(healed, catalogue, spec)).toBe(healed);
  });
});

describe('events', () => {
  test('whatever is switched, in whatever order, the steps of an event go together', () => {
    let seed = 11;
    const random = (below: number) => {
      seed = (seed * 48271) % 2147483647;
      return seed % below;
    };
    const loaded = exampleSpec();
    for (let round = 0; round < 100; round++) {
      let spec = loaded;
      for (let turn = 0; turn < 12; turn++) {
        const way = WAYS[random(3)]?.id ?? 'tick';
        const on = random(2) === 1;
        const held = eventHow(spec) !== 'tick';
        const people = [INVITED, 'people', null][random(3)] ?? null;
        const offersInvited = spec.steps.some(
          ({ step, on, settings }) => step === 'attendance' && on !== false && settings?.invite !== false,
        );
        const change = random(5);
        if (change === 0) {
          spec = setWay(spec, way, catalogue, loaded);
          expect(eventHow(spec)).toBe(way);
        } else if (held && change === 1) spec = setStep(spec, 'approval_before', on, catalogue, loaded);
        else if (held && change === 2) spec = switchStep(spec, 'attendance', on, catalogue, loaded);
        else if (held && change === 3)
          spec = setStepSetting(spec, 'attendance', 'invite', on, catalogue, loaded);
        else if (held && (people !== INVITED || offersInvited))
          spec = setPeople(spec, people, catalogue, loaded);
        expect(waysProblem(spec)).toBeUndefined();
        expect(waysProblem(spec, catalogue)).toBeUndefined();
      }
    }
  });

  test('an approval stops counting the invited when nobody is invited any more', () => {
    const loaded = exampleSpec();
    const held = ['attendance', 'approval_before'].reduce(
      (spec, code) => switchStep(spec, code, true, catalogue, loaded),
      setWay(loaded, 'place', catalogue, loaded),
    );
    const counting = setPeople(held, INVITED, catalogue, loaded);
    expect(peopleOf(counting)).toBe(INVITED);
    expect(
      peopleOf(setStepSetting(counting, 'attendance', 'invite', false, catalogue, loaded)),
    ).toBeUndefined();
    expect(setWay(counting, 'tick', catalogue, loaded)).toEqual(loaded);
  });

  test('what the new way doesn’t carry out goes back to its default, and returns with the old way', () => {
    const loaded = exampleSpec({
      steps: [
        { id: 'plan', step: 'plan', settings: { ahead: false, time: 'required' } },
        { id: 'head', step: 'head', settings: { note: true } },
        { id: 'done', step: 'done' },
      ],
    });
    const held = setWay(loaded, 'moment', catalogue, loaded);
    expect(held.steps.slice(0, 2).map(({ settings }) => settings)).toEqual([
      { ahead: true, time: 'required' },
      { note: false },
    ]);
    const back = setWay(setWay(held, 'place', catalogue, loaded), 'tick', catalogue, loaded);
    expect(back).toEqual(loaded);
    // stored that way, it is mended by choosing it anew
    const again = setWay(setWay(held, 'tick', catalogue, held), 'moment', catalogue, held);
    expect(isDirty(again, held, catalogue)).toBe(false);
    const broken = {
      ...held,
      steps: held.steps.map((one, at) => (at === 1 ? loaded.steps[1] : one)),
    } as DraftSpec;
    const mended = setWay(setWay(broken, 'tick', catalogue, broken), 'moment', catalogue, broken);
    expect(mended.steps[1]?.settings).toEqual({ note: false });
    // what an event that is held was stored with stays, wherever it is held from now on
    const early = changeEntry(held, 'plan', (entry) => ({ ...entry, settings: { ahead: false } }));
    expect(setWay(early, 'place', catalogue, early).steps[0]).toEqual(early.steps[0]);
    // it stands in a tick's own settings, and isn't taken back there
    const asked = setStepSetting(loaded, 'head', 'note', false, catalogue, loaded);
    expect(setWay(asked, 'tick', catalogue, loaded)).toEqual(asked);
  });

  test('who may change how an event is held', () => {
    const loaded = exampleSpec();
    const next = setWay(loaded, 'moment', catalogue, loaded);
    const block = (level: 'admin' | 'builder' | null, code = 'own', spec = next) =>
      eventBlock(spec, { loaded, catalogue, level, code, name: 'جلسه' });
    expect(block(null)).toBe('شما این نوع را ویرایش نمی‌کنید.');
    expect(block('admin')).toMatch(/^گام «checkin» را فقط سازنده نوع/);
    expect(block('admin', 'own', loaded)).toBeUndefined();
    expect(block('builder')).toBeUndefined();
    expect(block('builder', 'meeting')).toMatch(/^«جلسه» را برنامه‌های پیش از/);
  });
});

test('what keeps a type from being saved comes in the order of the page', () => {
  const spec = exampleSpec({
    name: ' ',
    description: 'x'.repeat(401),
    steps: [],
    fields: [
      { key: 'a', kind: 'choice', label: '' },
      {
        key: 'b',
        kind: 'choice',
        label: 'ب',
        min: 3,
        max: 2,
        stage: 'plan',
        show_if: { field: 'c', op: 'filled' },
      },
      { key: 'c', kind: 'text', label: 'پ', stage: 'report' },
    ],
  });
  expect(checkSpec(spec, catalogue, 2, EVENT).map(({ key, text }) => [key, text.slice(0, 24)])).toEqual([
    [undefined, 'نام این نوع را بنویسید.'],
    [undefined, 'شرح این نوع متنی تا ۴۰۰ '],
    [undefined, 'یک نوع بیش از ۲ فیلد نمی'],
    ['a', 'نام فیلد «a» را بنویسید.'],
    ['b', 'فهرست فیلد «ب» را انتخاب'],
    ['b', 'کمترین فیلد «ب» از بیشتر'],
    ['b', 'شرط فیلد «ب» (برنامه) في'.replace('ي', 'ی')],
    [undefined, 'روش انجام این رویداد را '],
  ]);
});

describe('what would leave every rep stuck', () => {
  const texts = (spec: DraftSpec) => checkSpec(spec, catalogue).map(({ text }) => text);
  const one = (field: Partial<FieldDef>) =>
    exampleSpec({ fields: [{ key: 'a', kind: 'text', label: 'الف', ...field }] });

  test.each<[string, Partial<FieldDef>, RegExp | undefined]>([
    ['a text of no letters', { max: 0 }, /بیشترین طول/],
    ['as many photos as usual', { kind: 'photo', max: 0 }, undefined],
    ['a number of at most 0', { kind: 'number', max: 0 }, undefined],
    ['a default below', { kind: 'money', min: 100, default: 50 }, /پیش‌فرض از کمترین \(۱۰\)/],
    ['a default that is too long', { max: 2, default: 'تهران' }, /پیش‌فرض از بیشترین \(۲\)/],
    ['too many chosen', { kind: 'choices', list: 'x', max: 1, default: ['a', 'b'] }, /پیش‌فرض از بیشترین/],
    ['a default that fits', { kind: 'number', min: 1, max: 3, default: 3 }, undefined],
    ['nobody asks for it any more', { max: 0, retired: true }, undefined],
  ])('%s', (_, field, text) => {
    expect(texts(one(field))).toEqual(text ? [expect.stringMatching(text)] : []);
  });

  test.each([
    [{ kinds: [] }, 1],
    [{ kinds: [], required: false }, 0],
    [{ kinds: ['doctor'] }, 0],
    [undefined, 0],
  ])('a type for the customers %j', (settings, count) => {
    const spec = exampleSpec({
      steps: [{ id: 'customer', step: 'customer', ...(settings && { settings }) }],
    });
    expect(texts(spec)).toHaveLength(count);
  });
});

test('a step that reads a field of another kind by now says so, or forgets it where it hides its settings', () => {
  const settings = { people_field: 'people', budget_field: 'budget' };
  const approval = { id: 'approval_before', step: 'approval_before', settings };
  const spec = (on: boolean) =>
    exampleSpec({
      fields: [
        { key: 'people', kind: 'text', label: 'تعداد' },
        { key: 'budget', kind: 'money', label: 'بودجه' },
      ],
      steps: [on ? approval : { ...approval, on }],
    });
  expect(checkSpec(spec(true), catalogue)).toEqual([
    { key: 'people', text: expect.stringContaining('«تعداد» از نوع دیگری است') },
  ]);
  const healed = withoutGoneFields(spec(false), catalogue, spec(false));
  expect(healed.steps[0]?.settings).toEqual({ ...settings, people_field: null });
  expect(checkSpec(healed, catalogue)).toEqual([]);
});

test('a condition on an item that the field’s new list lacks is found, once the list is on the phone', () => {
  const item = (key: string, active: boolean) => ({ key, label: key, active, tags: [] });
  const defs = { version: 1, types: [], lists: { cities: [item('tehran', true), item('yazd', false)] } };
  const asks = (value: unknown, list = 'cities', before = 'moods') =>
    checkSpec(
      exampleSpec({
        fields: [
          { key: 'a', kind: 'choice', label: 'الف', list },
          { key: 'b', kind: 'text', label: 'ب', show_if: { field: 'a', op: 'in', value: [value] } as never },
        ],
      }),
      catalogue,
      undefined,
      undefined,
      knownItems(defs, [{ key: 'a', kind: 'choice', label: 'الف', list: before }]),
    ).length;
  expect([asks('tehran'), asks('yazd'), asks('rasht'), asks('rasht', 'new')]).toEqual([0, 0, 1, 0]);
  // one that has left a list keeps nobody from changing something else
  expect(asks('rasht', 'cities', 'cities')).toBe(0);
});

test('a summary of changes is read as far as it makes sense', () => {
  expect([parseChanges('[1]'), parseChanges('{')]).toEqual([undefined, undefined]);
  expect(parseChanges('{"added": [1, "یک"], "removed": null}')).toEqual({
    added: ['یک'],
    removed: [],
    changed: [],
    warnings: [],
  });
});
