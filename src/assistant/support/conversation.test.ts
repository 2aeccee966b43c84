import { canRestart, conversationAfter, isQuotaNear, NEW, type SupportEvent } from './conversation';
import type { SupportMessage } from './types';

const message = (id: number, role: string, text: string): SupportMessage => ({
  id,
  role,
  text,
  created_at: '2025-06-01 10:00:00',
  links: [],
  feedback: [],
});

const sent = (text: string, again?: string): SupportEvent => ({ type: 'sent', text, at: '', again });
const answered = (id: number): SupportEvent => ({
  type: 'answered',
  reply: { thread_id: 7, answer: message(id, 'bot', 'پاسخ'), suggested: ['بعدی'], used: 9, cap: 10 },
});
const failed = (text: string): SupportEvent => ({ type: 'failed', text, error: 'نشد' });
const opened = (opening: number, id: number): SupportEvent => ({
  type: 'opened',
  opening,
  detail: { id, messages: [message(1, 'user', 'سلام'), message(2, 'bot', 'سلام')], suggested: [] },
});

const after = (...events: SupportEvent[]) => events.reduce(conversationAfter, NEW);
const keys = (...events: SupportEvent[]) => after(...events).items.map(({ key }) => key);

test('a message waits for its answer, which makes the thread current', () => {
  expect(after(sent('الف'))).toMatchObject({ sending: true, thread: null });
  expect(keys(sent('الف'))).toEqual(['t0q', 't0a']);
  expect(after(sent('الف'), answered(5))).toMatchObject({
    sending: false,
    thread: 7,
    suggested: ['بعدی'],
    quota: { used: 9, cap: 10 },
  });
  expect(keys(sent('الف'), answered(5))).toEqual(['t0q', 'm5']);
  expect(after(sent('الف'), answered(5), sent('ب')).suggested).toEqual([]);
});

test('a failed message keeps its text, and goes to the end when it is sent again', () => {
  const both = [sent('الف'), failed('الف'), sent('ب'), answered(5)];
  expect(after(...both).items[0]).toEqual({ key: 't0f', kind: 'failed', text: 'الف', error: 'نشد' });
  expect(keys(...both)).toEqual(['t0f', 't1q', 'm5']);
  expect(keys(...both, sent('الف', 't0f'))).toEqual(['t1q', 'm5', 't2q', 't2a']);
});

test.each<[string, SupportEvent[], SupportEvent]>([
  ['a blank message', [], sent(' \n')],
  ['a second message', [sent('الف')], sent('الف')],
  ['a message while a thread opens', [{ type: 'opening' }], sent('الف')],
  ['opening a thread while a message is sent', [sent('الف')], { type: 'opening' }],
  ['a new conversation while a message is sent', [sent('الف')], { type: 'restarted' }],
  ['a thread that another one has overtaken', [{ type: 'opening' }, { type: 'opening' }], opened(0, 3)],
  ['a thread after a new conversation', [{ type: 'opening' }, { type: 'restarted' }], opened(0, 3)],
  [
    'the failure of an opening that was left',
    [{ type: 'opening' }, { type: 'restarted' }],
    { type: 'notOpened', opening: 0 },
  ],
])('%s changes nothing', (_, before, event) => {
  const state = after(...before);
  expect(conversationAfter(state, event)).toBe(state);
});

test('an opened thread takes the place of what was shown; one that fails to open leaves it', () => {
  const shown = after(sent('الف'), answered(5));
  const opening = conversationAfter(shown, { type: 'opening' });
  expect(conversationAfter(opening, { type: 'notOpened', opening: 1 })).toEqual({ ...shown, count: 2 });
  const other = conversationAfter(opening, opened(1, 3));
  expect(other).toMatchObject({ thread: 3, opening: null, suggested: [], quota: { used: 9 } });
  expect(other.items.map(({ key }) => key)).toEqual(['m1', 'm2']);
});

test('a new conversation can begin when there is one to leave', () => {
  expect(canRestart(NEW)).toBe(false);
  expect(canRestart(after(sent('الف')))).toBe(false);
  expect(canRestart(after(sent('الف'), failed('الف')))).toBe(true);
  expect(canRestart(after({ type: 'opening' }))).toBe(true);
  expect(canRestart({ ...NEW, thread: 3 })).toBe(true);
  expect(after(sent('الف'), answered(5), { type: 'restarted' })).toMatchObject({ thread: null, items: [] });
});

test.each([
  [7, 10, false],
  [8, 10, true],
  [0, 0, true],
])('%d of %d answers: near the end %s', (used, cap, near) => {
  expect(isQuotaNear({ used, cap })).toBe(near);
});
