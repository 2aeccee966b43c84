import { fireEvent, render, screen } from '@testing-library/react-native';
import { createElement } from 'react';
import type { FieldDef, RecordType } from '@/records/definitions';
import { recordPart } from '@/visits/sending';
import type { VisitFormState } from '@/visits/state';
import { initialState, reducer } from '@/visits/state';
import type { Surroundings } from '../controller/surroundings';
import type { VisitForm } from '../controller/visitForm';
import { OwnFieldsCard } from './OwnFieldsCard';
import { ownInputs, unsentFiles } from './ownInputs';
import { ownProposal } from './ownProposal';

const field = (kind: FieldDef['kind'], more = {}): FieldDef => ({ key: 'f', kind, label: 'فیلد', ...more });
const KARIMI = { ctype: 'doctor', cid: 17 };

test.each<[string, FieldDef, unknown, unknown, unknown]>([
  ['money in tomans', field('money'), 25_000, undefined, { input: '2500', text: '۲٬۵۰۰ تومان' }],
  ['a number that was typed otherwise', field('number'), 12, '۱۲', null],
  ['another number', field('number'), 12, '۱۳', { input: '۱۲', text: '۱۲' }],
  ['a text for a number', field('number'), 'زیاد', undefined, null],
  ['the customer who was picked', field('customer'), KARIMI, { id: 'doctor:17', label: 'دکتر کریمی' }, null],
  ['a number that the field refuses', field('number', { max: 5 }), 12, undefined, null],
  ['nothing', field('text'), '', 'خوب', null],
])('the analysis proposes %s', (_, def, stored, input, expected) => {
  expect(ownProposal(def, { f: input }, { f: stored }, undefined)).toEqual(expected);
});

/** A form of which only what the own fields use is there. */
function openForm(type?: RecordType) {
  let s: VisitFormState = { ...initialState(), typeCode: 'launch' };
  let stay = 0;
  let holds = 0;
  const form = {
    now: () => ({ s, stay }),
    isHere: (one: number) => one === stay,
    dispatch: (action: Parameters<typeof reducer>[1]) => {
      s = reducer(s, action);
    },
    hold: () => {
      holds += 1;
      return () => {
        holds -= 1;
      };
    },
  };
  const own = ownInputs(
    form as unknown as VisitForm,
    () => ({ type, touchOwn() {} }) as unknown as Surroundings,
  );
  return {
    own,
    form,
    holds: () => holds,
    leave: () => {
      stay += 1;
    },
  };
}

test('what ends late builds on the newest input, and changes no other visit or type', () => {
  const { own, form, leave } = openForm();
  const add = (id: number) => (newest: unknown) => [...((newest as number[]) ?? []), id];
  const change = own.changeOf('f');
  expect([change(add(1)), change(add(2))]).toEqual([true, true]);
  expect(form.now().s.own).toEqual({ f: [1, 2] });
  form.dispatch({ type: 'set', patch: { typeCode: null } });
  expect(change(add(3))).toBe(false);
  const next = own.changeOf('f');
  leave();
  expect(next(add(4))).toBe(false);
  expect(form.now().s.own).toEqual({});
});

test('a file on its way holds the visit on the form, one that failed keeps it from being saved', () => {
  const { own, holds } = openForm();
  own.setUnfinished('a', 'uploading');
  own.setUnfinished('b', 'recording');
  own.setUnfinished('a', undefined);
  expect(holds()).toBe(1);
  own.setUnfinished('b', 'failed');
  expect(holds()).toBe(0);
  expect(unsentFiles(own.unfinished.now())).toMatchObject([{ key: 'b' }]);
  own.setUnfinished('b', undefined);
  expect(unsentFiles(own.unfinished.now())).toEqual([]);
});

test('a field begins with its default, and stays empty once it was emptied', () => {
  const type = {
    code: 'launch',
    version: 3,
    spec: { fields: [field('number', { default: 12 })], steps: [] },
  };
  const { own, form } = openForm(type as unknown as RecordType);
  const sent = () => recordPart(type as unknown as RecordType, form.now().s.own, false)?.values;
  expect([form.now().s.own, sent()]).toEqual([{}, { f: 12 }]);
  own.changeOf('f')(undefined);
  expect(sent()).toEqual({});
  own.changeOf('f')('۵');
  expect(sent()).toEqual({ f: 5 });
});

test('a field goes on taking what is written when a retired type is asked for', () => {
  const { own, form } = openForm();
  const type = { code: 'visit', name: 'ویزیت', spec: { fields: [field('text')], steps: [] } };
  const card = () => {
    const f = { s: form.now().s, type, draftId: 'd', ownIssues: [], ownTouched: [] };
    return createElement(OwnFieldsCard, {
      f: { ...f, changeOwn: own.changeOf, setOwnUnfinished: own.setUnfinished } as never,
    });
  };
  const { rerender } = render(card());
  form.dispatch({ type: 'set', patch: { typeCode: 'retired' } });
  rerender(card());
  fireEvent.changeText(screen.getByLabelText('فیلد'), 'اتاق ۳');
  expect(form.now().s.own).toEqual({ f: 'اتاق ۳' });
});
