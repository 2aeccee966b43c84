import * as fs from 'node:fs';
import * as mockDisk from '@/platform/files/diskPhone.fixture';

jest.mock('expo-file-system', () => mockDisk.fileSystem);
jest.mock('expo-file-system/legacy', () => mockDisk.legacy);
jest.mock('expo/fetch', () => ({ fetch: jest.fn() }));
jest.mock('@/platform/pictures', () => ({ pictures: { left: async () => [] } }));

const { phone } = mockDisk;

beforeEach(phone.begin);
afterEach(() => fs.rmSync(phone.root, { recursive: true }));

/** The app as it starts, with what lies on the phone. The server tells it the time, which the phone's clock may not. */
function launch(server = Date.now()): typeof import('./leftWork') {
  jest.resetModules();
  const { compareClocks }: typeof import('@/core/client/clockAhead') = require('@/core/client/clockAhead');
  compareClocks(Date.now(), Date.now(), new Headers({ date: new Date(server).toUTCString() }));
  return require('./leftWork');
}

const copies = () => fs.readdirSync(`${phone.root}/documents/record-work-files`);

test('work that the phone ended goes to its own user alone, once, and not after days', async () => {
  const uri = `${phone.root}/cache/photo`;
  fs.writeFileSync(uri, 'photo');
  const work = { user: '7', typed: 'متن' };
  const before = launch(Date.now() - 4 * 24 * 3_600_000);
  await before.keepWork({ ...work, id: 'b', name: 'hold-2' });
  const first = launch();
  await first.keepWork({ ...work, id: 'a', name: 'hold-1' });
  const photo = { uri, name: 'photo.jpg', mime: 'image/jpeg' };
  await first.keepWorkFile('a', 'f2', 1, photo);
  // the app was only away for a moment: each time would leave another copy
  await first.keepWork({ ...work, id: 'c', name: 'hold-3' });
  void first.keepWorkFile('c', 'f2', 1, photo);
  await first.endWork('c');
  expect(copies()).toHaveLength(1);

  const next = launch();
  expect(await next.findWork('8', 'hold-1')).toBeUndefined();
  expect(await next.findWork('7', 'hold-2')).toBeUndefined();
  const [found, again] = await Promise.all([next.findWork('7', 'hold-1'), next.findWork('7', 'hold-1')]);
  expect(found).toMatchObject({ work: { typed: 'متن' }, files: [{ field: 'f2' }] });
  expect([found?.take(), again?.take()]).toEqual([true, false]);
  await next.dropWork('a'); // written by now
  // its form still sends it
  expect(copies()).toHaveLength(1);

  const last = launch();
  expect(await last.findWork('7', 'hold-1')).toBeUndefined();
  expect(copies()).toEqual([]);
});

test('of two that were left of the same work, the later one is found first, then the other', async () => {
  const first = launch();
  for (const id of ['a', 'b']) await first.keepWork({ user: '7', id, name: 'report-1', typed: id });
  const next = launch();
  for (const id of ['b', 'a']) {
    const found = await next.findWork('7', 'report-1');
    expect([found?.work.typed, found?.take()]).toEqual([id, true]);
    await next.dropWork(id); // written by now
  }
});

test('work stays when the phone’s clock, weeks behind, is put right', async () => {
  const now = Date.now();
  jest.spyOn(Date, 'now').mockReturnValue(now - 14 * 24 * 3_600_000);
  await launch(now).keepWork({ user: '7', id: 'a', name: 'hold-1', typed: 'متن' });
  jest.restoreAllMocks();
  expect(await launch().findWork('7', 'hold-1')).toBeDefined();
});
