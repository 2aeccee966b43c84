import { allTurns, type ChatTurn, type Exchange, type QuestionOutcome, storedTurns, UNKNOWN } from './turns';
import type { StoredTurn } from './types';

const asked = (id: number | null, text: string): StoredTurn => ({ id, role: 'user', text });
const answered = (id: number | null, text: string): StoredTurn => ({ id, role: 'assistant', text });
/** `sent`: how many turns were stored before. */
const own = (question: string, outcome: QuestionOutcome, sent = 0, first = sent): Exchange => ({
  key: 't0',
  question,
  first,
  sent,
  outcome,
});
const done = (id: number): QuestionOutcome => ({ state: 'done', r: { id, answer: 'پاسخ' } });
const pending: QuestionOutcome = { state: 'pending' };
const lost: QuestionOutcome = { state: 'error', error: 'قطع شد' };
const stopped: QuestionOutcome = { state: 'stopped', error: '' };

const drawn = (turn: ChatTurn) =>
  turn.role === 'user' ? turn.text : turn.state === 'done' ? `= ${turn.r.answer}` : turn.state;

const before = [asked(1, 'قبلی'), answered(2, 'پاسخ قبلی')];

test.each<[what: string, stored: StoredTurn[], own: Exchange[], turns: string[]]>([
  ['nothing read since', before, [own('سلام', pending, 2)], ['قبلی', '= پاسخ قبلی', 'سلام', 'pending']],
  [
    'the answer is stored',
    [...before, asked(3, 'سلام'), answered(4, 'پاسخ')],
    [own('سلام', done(4), 2)],
    ['قبلی', '= پاسخ قبلی', 'سلام', '= پاسخ'],
  ],
  [
    'the history was read while the question waited',
    [...before, asked(3, 'سلام')],
    [own('سلام', done(4), 2)],
    ['قبلی', '= پاسخ قبلی', 'سلام', '= پاسخ'],
  ],
  [
    'a failed question, answered after all, was asked again and waits',
    [asked(3, 'سلام'), answered(4, 'رسید'), asked(5, 'سلام')],
    [own('سلام', pending)],
    ['سلام', '= رسید', 'سلام', 'pending'],
  ],
  [
    'a long question still waits: the server keeps its beginning',
    [...before, asked(3, 'ا'.repeat(1500))],
    [own('ا'.repeat(1600), pending, UNKNOWN)],
    ['قبلی', '= پاسخ قبلی', 'ا'.repeat(1600), 'pending'],
  ],
  [
    'the answer was lost on its way',
    [...before, asked(3, 'سلام'), answered(4, 'رسید')],
    [own('سلام', lost, 2)],
    ['قبلی', '= پاسخ قبلی', 'سلام', '= رسید'],
  ],
  [
    'the same question was answered before',
    before,
    [own('قبلی', lost, 2)],
    ['قبلی', '= پاسخ قبلی', 'قبلی', 'error'],
  ],
  [
    'the same question twice: the first never arrived',
    [asked(3, 'سلام'), answered(4, 'پاسخ')],
    [own('سلام', lost), own('سلام', done(4))],
    ['سلام', 'error', 'سلام', '= پاسخ'],
  ],
  [
    'a stopped question is answered after all, while the same one waits',
    [asked(3, 'سلام'), answered(4, 'رسید')],
    [own('سلام', stopped), own('سلام', pending)],
    ['سلام', '= رسید', 'سلام', 'pending'],
  ],
  [
    'a question was sent again, and only then answered',
    [...before, asked(3, 'سلام'), asked(4, 'سلام'), answered(5, 'پاسخ')],
    [own('سلام', done(5), 3, 2)],
    ['قبلی', '= پاسخ قبلی', 'سلام', '= پاسخ'],
  ],
  [
    'both tries failed',
    [...before, asked(3, 'سلام'), asked(4, 'سلام')],
    [own('سلام', lost, 2)],
    ['قبلی', '= پاسخ قبلی', 'سلام', 'error'],
  ],
  [
    'a stopped question, answered after the next one was asked',
    [asked(3, 'یک'), asked(4, 'دو'), answered(5, 'به یک'), answered(6, 'پاسخ')],
    [own('یک', stopped), own('دو', done(6))],
    ['= به یک', 'یک', 'stopped', 'دو', '= پاسخ'],
  ],
])('%s', (_, stored, exchanges, turns) => {
  expect(allTurns(storedTurns(stored), exchanges).map(drawn)).toEqual(turns);
});

test('a question goes by the id of its answer, and a place is never taken for an id', () => {
  const keys = (...stored: StoredTurn[]) => storedTurns(stored).map(({ key }) => key);
  expect(keys(...before, asked(3, 'بی‌پاسخ'))).toEqual(['hq2', 'ha2', 'hq@2']);
  const odd = keys(asked(null, 'یک'), answered(null, 'بی‌شناسه'), asked(7, 'دو'), answered(1, 'پاسخ'));
  expect(new Set(odd).size).toBe(4);
});
