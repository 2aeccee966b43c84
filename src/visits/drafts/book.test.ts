import * as fs from 'node:fs';
import { compareClocks } from '@/core/client/clockAhead';
import { textStore } from '@/core/files';
import { phone } from '@/platform/files/diskPhone.fixture';
import { initialState, reducer, type VisitFormAction, type VisitFormState } from '@/visits/state';
import { draftsIn, isRecorded } from './book';
import { dropFile, keepFile, keptFile } from './keptFiles';
import type { DraftEntry } from './types';

jest.mock('expo-file-system', () => jest.requireActual('@/platform/files/diskPhone.fixture').fileSystem);
jest.mock('expo-file-system/legacy', () => jest.requireActual('@/platform/files/diskPhone.fixture').legacy);
jest.mock('expo/fetch', () => ({ fetch: jest.fn() }));

const ME = '7';
const HOUR = 3_600_000;

beforeEach(phone.begin);
afterEach(() => fs.rmSync(phone.root, { recursive: true }));

/** The server tells its time, and by how many hours the phone's clock is ahead. */
const hear = (hoursAhead = 0) =>
  compareClocks(
    Date.now(),
    Date.now(),
    new Headers({ date: new Date(Date.now() - hoursAhead * HOUR).toUTCString() }),
  );

/** The book as the app finds it at its start. */
async function launch() {
  const book = draftsIn(textStore('visit-draft-'), dropFile);
  await book.ready(ME);
  return book;
}

const put = (content: unknown) => {
  fs.mkdirSync(`${phone.root}/documents`, { recursive: true });
  const text = typeof content === 'string' ? content : JSON.stringify(content);
  fs.writeFileSync(`${phone.root}/documents/visit-draft-7.json`, text);
};
const draft = (id: string, hours: number, more: Partial<DraftEntry> = {}): DraftEntry => ({
  id,
  at: Date.now() - hours * HOUR,
  serverAt: Date.now() - hours * HOUR,
  state: 'draft',
  s: reducer(initialState(), { type: 'customer', customer: { id: 'doctor:1', label: '' } }),
  ...more,
});
const start = (key: string, mime?: string): VisitFormAction => ({
  ...{ type: 'uploadStart', kind: 'voice', name: key },
  ...{ key, mime },
});
/** Until what was begun is on the phone. */
const settled = () => new Promise((done) => setTimeout(done, 50));
const offline = { recordedAt: '2026-05-02T10:00:00', where: null, placeId: null, fixAt: null, reason: '' };
const recorded: VisitFormState = { ...draft('', 0).s, offline: { ...offline, record: null } };

// the first test: later ones know the server's time
test('no draft goes before the server has told the time, nor one that was opened until then', async () => {
  put({
    ...{ v: 2, current: 'opened' },
    entries: [draft('old', 13), draft('opened', 13), draft('undated', 99, { serverAt: undefined })],
  });
  const book = await launch();
  await settled();
  expect(book.entries(ME)).toHaveLength(3);
  book.openDraft(ME);
  hear();
  await settled();
  expect(book.entries(ME).map(({ id }) => id)).toEqual(['undated', 'opened']);
});

test('forgets old drafts with their recordings, and nothing that was recorded', async () => {
  fs.writeFileSync(`${phone.root}/cache/u1`, 'speech');
  await keepFile('u1', { uri: `${phone.root}/cache/u1`, name: 'u1', mime: 'audio/mp4' });
  const old = draft('old', 12.1);
  put({
    v: 2,
    current: 'old',
    entries: [
      { ...old, s: reducer(old.s, start('u1', 'audio/mp4')) },
      draft('waited', 99, { s: recorded }),
      draft('queued', 99, { state: 'sending' }),
      draft('new', 1),
    ],
  });
  hear();
  const book = await launch();
  await settled();
  expect(book.entries(ME).map(({ id, state }) => `${id} ${state}`)).toEqual([
    'waited draft',
    'queued queued',
    'new draft',
  ]);
  expect(book.openDraft(ME)).toBeNull();
  expect(await keptFile('u1', { name: '' })).toBeNull();
});

test('a typed report stays when the phone’s clock, a day behind, is put right', async () => {
  const now = Date.now();
  jest.spyOn(Date, 'now').mockImplementation(() => now - 24 * HOUR);
  hear(-24);
  const first = await launch();
  await first.saveDraft(ME, 'typed', draft('', 0).s);
  jest.restoreAllMocks();
  hear();
  const next = await launch();
  await settled();
  // nor is it taken for a visit of yesterday
  expect(next.openDraft(ME, 'typed')).toMatchObject({ s: { checkinNow: true } });
});

test.each(['{"v":2,"entries":[{"id"', '{"v":3,"entries":[]}', '[]'])('never writes over %s', async (text) => {
  put(text);
  const book = await launch();
  await book.saveDraft(ME, 'd1', draft('d1', 0).s);
  const names = fs.readdirSync(`${phone.root}/documents`);
  const texts = names.map((name) => fs.readFileSync(`${phone.root}/documents/${name}`, 'utf8'));
  expect(texts).toContain(text);
  expect(names).toHaveLength(2);
});

test('reads the visit of an older app: one reaction for all products', async () => {
  const s = {
    customer: { id: 'doctor:1', label: '' },
    products: ['الف', 'ب'],
    reaction: 'مثبت',
    clips: [],
    atts: [],
  };
  put({ v: 1, at: Date.now(), s });
  const book = await launch();
  expect(book.openDraft(ME)?.s).toMatchObject({ reactions: { الف: 'مثبت', ب: 'مثبت' }, seq: 0 });
});

test('opens a draft as it was: ended at its last save, its cut-off uploads waiting', async () => {
  const at = new Date('2026-05-02T00:10:00').getTime();
  jest.useFakeTimers({
    now: at + HOUR,
    doNotFake: ['setTimeout', 'setImmediate', 'nextTick', 'queueMicrotask'],
  });
  const failed: VisitFormAction = { type: 'uploadFailed', key: 'e', error: 'بزرگ است' };
  const files = [start('a', 'audio/mp4'), start('b'), start('c'), start('e', 'audio/mp4'), failed];
  const s = files.reduce(reducer, draft('d', 0).s);
  put({ v: 2, current: 'd', entries: [draft('d', 0, { at, serverAt: at, s })] });
  const opened = (await launch()).openDraft(ME, undefined, (key) => key === 'c');
  expect(opened).toMatchObject({ lost: 1, at, s: { checkinNow: false, day: '2026-05-02', time: '00:00' } });
  expect(opened?.s.clips).toMatchObject([
    { key: 'a', status: 'waiting' },
    { key: 'c', status: 'uploading' },
    { key: 'e', status: 'error', error: 'بزرگ است' },
  ]);
  jest.useRealTimers();
});

test.each<[string, Partial<VisitFormState>]>([
  ['queued', { reviewOpen: true, edited: { summary: true } }],
  ['draft', { summary: 'خوب' }],
  ['draft', { placeId: 3 }],
  ['draft', { own: { f1: true } }],
])('a waiting visit that the rep has opened is %s after %o', async (state, patch) => {
  const book = await launch();
  await book.queueDraft(ME, 'd1', recorded, 'manager');
  const opened = book.openDraft(ME, 'd1');
  await book.saveDraft(ME, 'd1', { ...(opened as { s: VisitFormState }).s, ...patch });
  expect(book.entries(ME).map((entry) => [entry.state, isRecorded(entry)])).toEqual([[state, true]]);
});

test('a visit that was deleted, or is queued, isn’t brought back by a late save', async () => {
  const book = await launch();
  const { s } = draft('d1', 0);
  await book.saveDraft(ME, 'd1', s);
  await book.queueDraft(ME, 'd1', s, 'manager');
  expect(await book.saveDraft(ME, 'd1', initialState())).toBe(false);
  expect(book.openDraft(ME)).toBeNull();
  expect(book.openDraft(ME, 'd1')).not.toBeNull();
  await book.removeDraft(ME, 'd1');
  expect(await book.saveDraft(ME, 'd1', s)).toBe(false);
  expect(await book.queueDraft(ME, 'd1', s, 'manager')).toBe(false);
  expect(book.entries(ME)).toEqual([]);
});

test('says when a visit couldn’t be queued, and keeps it a draft', async () => {
  const book = await launch();
  const { s } = draft('d1', 0);
  await book.saveDraft(ME, 'd1', s);
  phone.switchOn(1);
  expect(await book.queueDraft(ME, 'd1', s, 'manager')).toBe(false);
  expect(book.entries(ME)).toMatchObject([{ state: 'queued' }]);
});
