import { act, renderHook } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { useCountedSheet } from '@/core/sheets/sheetsOpen';
import { initialState, reducer, unnamed, type VisitFormAction } from '@/visits/state';
import { exampleForm, exampleVisit } from '@/visits/state/examples.fixture';
import type { VisitFormHandle } from '../controller/VisitFormHandle';
import { useFormAddress } from './useFormAddress';

let mockAsked: Record<string, string | undefined> = {};
let mockIsInFront = true;
jest.mock('expo-router', () => ({
  useLocalSearchParams: () => mockAsked,
  useNavigation: () => ({
    setParams: (params: object) => (mockAsked = { ...mockAsked, ...params }),
    isFocused: () => mockIsInFront,
  }),
}));
const mockOpenDraft = jest.fn();
jest.mock('./useOpenDraft', () => ({ useOpenDraft: () => mockOpenDraft }));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const KARIMI = 'doctor:17';
const written: VisitFormAction = { type: 'set', patch: { reportText: 'خوب بود' } };
const offline = { recordedAt: '2026-05-01T18:00:20', where: null, fixAt: null, reason: '', record: null };

/** A form, and what is done to it in turn. */
function formWith(s = initialState(), more: Partial<VisitFormHandle> = {}) {
  const done: string[] = [];
  const begin = (what: string) => () => {
    done.push(what);
    Object.assign(f, { s: initialState(), draftId: `${f.draftId}+`, restored: undefined });
  };
  const f = {
    s,
    draftId: 'd1',
    held: false,
    startOver: begin('startOver'),
    newVisit: begin('newVisit'),
    checkin: { isAsking: false },
    rec: { start: () => done.push('record') },
    dispatch(action: VisitFormAction) {
      f.s = reducer(f.s, action);
      done.push(action.type === 'customer' ? String(action.customer?.id) : `type ${f.s.typeCode}`);
    },
    ...more,
  } as VisitFormHandle;
  const { result, rerender } = renderHook(() => useFormAddress(f));
  const settle = () => {
    act(() => jest.advanceTimersByTime(1));
    rerender({});
  };
  const ask = (params: Record<string, string>) => {
    mockAsked = params;
    rerender({});
    settle();
  };
  return { f, done, ask, settle, now: () => result.current };
}

test.each<[string, string[], Parameters<typeof formWith>]>([
  ['an empty form', ['doctor:2', 'type a'], []],
  ['a form that only has a customer', ['doctor:2', 'type a'], [exampleVisit(KARIMI)]],
  [
    'a restored visit without a report',
    ['startOver', 'doctor:2', 'type a'],
    [exampleVisit(KARIMI), { restored: { at: 1, lost: 0 } }],
  ],
  [
    'a visit that waited to be sent',
    ['newVisit', 'doctor:2', 'type a'],
    [exampleVisit(KARIMI, written, { type: 'set', patch: { offline } })],
  ],
])('another screen opens its customer over %s, each time anew', (_, expected, start) => {
  const { f, done, ask } = formWith(...start);
  ask({ customer: 'doctor:2', type: 'a' });
  expect(done).toEqual(expected);
  expect(mockAsked).toEqual({});
  ask({ customer: 'pharmacy:3' });
  // the type was planned for the other one
  expect(f.s).toMatchObject({ customer: { id: 'pharmacy:3' }, typeCode: null });
});

test('a type that was chosen before there was a customer stays', () => {
  const { f, ask } = formWith(reducer(initialState(), { type: 'set', patch: { typeCode: 'a' } }));
  ask({ customer: KARIMI });
  expect(f.s).toMatchObject({ customer: { id: KARIMI }, typeCode: 'a' });
});

const cleared = exampleVisit(KARIMI, written, { type: 'customer', customer: null });

test('a report whose customer was taken off is given the one that another screen opens', () => {
  const { f, ask, now } = formWith(cleared);
  ask({ customer: 'doctor:2' });
  expect(now().isAsking).toBe(false);
  expect(f.s).toMatchObject({ customer: { id: 'doctor:2' }, reportText: 'خوب بود' });
  const fromBefore = formWith(cleared, { restored: { at: 1, lost: 0 } });
  fromBefore.ask({ customer: 'doctor:2' });
  expect(fromBefore.now().isAsking).toBe(true);
});

test.each<[string, ...Parameters<typeof formWith>]>([
  ['for another customer', exampleVisit(KARIMI, written)],
  ['whose customer was taken off, before a recording,', cleared],
  ['that holds only a review', exampleVisit(KARIMI, { type: 'set', patch: { summary: 'خوب' } })],
  ['that holds only own fields', exampleVisit(KARIMI, { type: 'own', key: 'f1', v: '۲' })],
])('a visit %s goes only when the rep gives it up', (_, ...start) => {
  const { done, ask, now } = formWith(...start);
  const opening = { customer: 'doctor:2', type: 'a', record: '1' };
  ask(opening);
  expect([now().isAsking, done]).toEqual([true, []]);
  act(() => now().keep());
  expect([now().isAsking, done]).toEqual([false, []]);
  ask(opening);
  act(() => now().drop());
  expect([now().isAsking, done]).toEqual([false, ['startOver', 'doctor:2', 'type a']]);
});

test('what is no customer or type changes nothing, and an opening waits for what holds the visit', () => {
  const { f, done, ask, settle } = formWith();
  ask({ customer: 'doctor:1234567890123', type: 'a b' });
  ask({ customer: 'visit:1' });
  expect([done, mockAsked]).toEqual([[], {}]);
  f.held = true;
  ask({ draft: 'd7' });
  expect(mockOpenDraft).not.toHaveBeenCalled();
  f.held = false;
  ask(mockAsked as Record<string, string>);
  settle();
  expect(mockOpenDraft).toHaveBeenCalledWith('d7');
});

test('a recording begins once the customer is ready, unless the rep has left or the visit has a report', () => {
  const { f, done, ask, settle } = formWith();
  const recordings = (isInFront: boolean, app: typeof AppState.currentState = 'active') => {
    f.data = undefined;
    ask({ customer: KARIMI, record: '1' });
    act(() => jest.advanceTimersByTime(10_000));
    f.data = exampleForm();
    mockIsInFront = isInFront;
    AppState.currentState = app;
    settle();
    mockIsInFront = true;
    AppState.currentState = 'active';
    return done.filter((one) => one === 'record').length;
  };
  expect([recordings(true), recordings(false), recordings(true, 'background')]).toEqual([1, 1, 1]);
  // he is choosing another customer
  const sheet = renderHook(useCountedSheet);
  expect(recordings(true)).toBe(1);
  sheet.unmount();
  // he has begun one himself meanwhile
  f.data = undefined;
  ask({ customer: KARIMI, record: '1' });
  Object.assign(f, { data: exampleForm(), held: true });
  settle();
  f.held = false;
  expect(done.filter((one) => one === 'record')).toHaveLength(1);
  // given up before it was ready, and the same customer chosen again by hand
  f.data = undefined;
  ask({ customer: KARIMI, record: '1' });
  f.dispatch({ type: 'customer', customer: null });
  settle();
  f.dispatch({ type: 'customer', customer: unnamed(KARIMI) });
  f.data = exampleForm();
  settle();
  expect(done.filter((one) => one === 'record')).toHaveLength(1);
  f.dispatch(written);
  ask({ customer: KARIMI, record: '1' });
  expect(done.filter((one) => one === 'record')).toHaveLength(1);
});
