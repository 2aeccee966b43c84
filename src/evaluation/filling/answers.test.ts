import { act, renderHook } from '@testing-library/react-native';
import type { Evaluation } from '../Evaluation';
import { evaluationBody, fromEval } from './answers';
import { isRecorded, notOverNewer, useAnswers } from './useAnswers';

const draft = {
  status: 'draft',
  scores: { c1: 4, c2: 2 },
  notes: { c1: 'خوب بود', c2: '  ' },
  goal: ' تعهد ',
  agreed_action: 'تمرین',
  followup_due: '2026-10-12',
} as unknown as Evaluation;

test('what is sent has no empty notes, and a day only for an agreed action', () => {
  const a = fromEval(draft);
  expect(evaluationBody({ ...a, scores: { ...a.scores, c2: 0 } }, false)).toEqual({
    scores: { c1: 4 },
    notes: { c1: 'خوب بود' },
    goal: 'تعهد',
    strengths: '',
    coaching: '',
    agreed_action: 'تمرین',
    followup_due: '2026-10-12',
    final: false,
  });
  expect(evaluationBody({ ...a, agreed: ' ' }, true)).toMatchObject({
    agreed_action: '',
    followup_due: null,
  });
  expect(evaluationBody({ ...a, due: '' }, true).followup_due).toBeNull();
  expect(fromEval({ ...draft, status: 'final' })).toEqual(fromEval(null));
});

test('a draft that comes late brings what the viewer has not touched, and takes back nothing', () => {
  const { result, rerender } = renderHook(useAnswers, { initialProps: fromEval(null) });
  act(() => {
    result.current.setScore('c1', 5);
    result.current.patch({ agreed: '' });
  });
  rerender(fromEval(draft));
  expect(result.current.a).toMatchObject({ scores: { c1: 5, c2: 2 }, goal: ' تعهد ', agreed: '' });
  act(() => result.current.setScore('c2'));
  expect(evaluationBody(result.current.a, false).scores).toEqual({ c1: 5 });
});

test('what the phone had kept takes the place of nothing that was saved elsewhere since', () => {
  const begun = fromEval(null);
  const kept = { texts: { goal: 'کهنه', strengths: 'صبور است' }, scores: { c1: 1, c3: 3 }, notes: {} };
  expect(notOverNewer(kept, begun, fromEval(draft))).toEqual({
    texts: { strengths: 'صبور است' },
    scores: { c3: 3 },
    notes: {},
  });
  const sent = { texts: { goal: 'تعهد' }, scores: { c1: 4 }, notes: {} };
  expect(notOverNewer({ ...kept, scores: { c1: 4 } }, begun, fromEval(draft), [sent])).toEqual({
    ...kept,
    scores: {},
  });
});

test('only what was sent counts as saved', () => {
  const { result } = renderHook(() => useAnswers(fromEval(null)));
  act(() => result.current.setNote('c1', 'یک'));
  const sent = result.current.changes;
  act(() => result.current.setNote('c1', 'یک و دو'));
  act(() => result.current.markSaved(sent));
  expect(result.current.isDirty).toBe(true);
  act(() => result.current.markSaved(result.current.changes));
  expect(result.current.isDirty).toBe(false);
});

test('a saved text stays as it was typed, blanks and half-spaces included, until another phone goes on with it', () => {
  const { result, rerender } = renderHook(useAnswers, { initialProps: fromEval(null) });
  act(() => result.current.patch({ goal: 'گوش‌دادن ' }));
  act(() => result.current.markSaved(result.current.changes));
  const answer = { status: 'draft', goal: 'گوشدادن' } as Evaluation;
  rerender(fromEval(answer));
  expect(result.current).toMatchObject({ a: { goal: 'گوش‌دادن ' }, isDirty: false });
  rerender(fromEval({ ...answer, goal: 'گوشدادن به پزشک' }));
  expect(result.current).toMatchObject({ a: { goal: 'گوشدادن به پزشک' }, isDirty: false });
});

test('a draft that arrived though its answer was lost is saved once it is read, unless more was typed since', () => {
  const { result, rerender } = renderHook(useAnswers, { initialProps: fromEval(null) });
  act(() => result.current.patch({ goal: 'گرفتن ' }));
  rerender(fromEval({ status: 'draft', goal: 'گرفتن' } as Evaluation));
  expect(result.current).toMatchObject({ a: { goal: 'گرفتن ' }, isDirty: false });
  act(() => result.current.patch({ goal: 'گرفتن تعهد' }));
  rerender(fromEval({ status: 'draft', goal: 'گرفتن', coaching: 'تمرین' } as Evaluation));
  expect(result.current).toMatchObject({ a: { goal: 'گرفتن تعهد', coaching: 'تمرین' }, isDirty: true });
});

test('a score that goes back to the saved one after a save without an answer stays', () => {
  const { result, rerender } = renderHook(useAnswers, { initialProps: fromEval(null) });
  const choose = (score: number) => act(() => result.current.setScore('c1', score));
  choose(4);
  act(() => result.current.markSaved(result.current.changes));
  choose(5);
  act(() => result.current.markSent(result.current.changes));
  choose(4);
  rerender(fromEval({ status: 'draft', scores: { c1: 5 } } as unknown as Evaluation));
  expect(result.current).toMatchObject({ a: { scores: { c1: 4 } }, isDirty: true });
});

test('changes that were made final without an answer are known again', () => {
  const stored = {
    ...draft,
    ...evaluationBody(fromEval(draft), true),
    status: 'final',
  } as unknown as Evaluation;
  const made = { texts: { goal: 'تعهد ', due: '' }, scores: { c1: 4 }, notes: {} };
  expect(isRecorded(stored, made)).toBe(true);
  expect(isRecorded(stored, { ...made, texts: { strengths: 'صبور است' } })).toBe(false);
  expect(isRecorded(draft, made)).toBe(false);
});
