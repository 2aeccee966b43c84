import * as fs from 'node:fs';
import * as mockDisk from '@/platform/files/diskPhone';

jest.mock('expo-file-system', () => mockDisk.fileSystem);
jest.mock('expo-file-system/legacy', () => mockDisk.legacy);
jest.mock('expo/fetch', () => ({ fetch: jest.fn() }));
jest.mock('@/platform/pictures', () => ({ pictures: { left: async () => [] } }));

const { phone } = mockDisk;

beforeEach(phone.begin);
afterEach(() => fs.rmSync(phone.root, { recursive: true }));

/** The app as it starts, with what lies on the phone. */
function launch(): typeof import('./leftWork') {
  jest.resetModules();
  return require('./leftWork');
}

const copies = () => fs.readdirSync(`${phone.root}/documents/record-work-files`);

test('work that the phone ended goes to its own user alone, once, and not after days', async () => {
  const uri = `${phone.root}/cache/photo`;
  fs.writeFileSync(uri, 'photo');
  const first = launch();
  const work = { user: '7', at: Date.now(), changes: { f1: 'متن' } };
  await first.keepWork({ ...work, id: 'a', name: 'hold-1' });
  const photo = { uri, name: 'photo.jpg', mime: 'image/jpeg' };
  await first.keepWorkFile('a', 'f2', 1, photo);
  await first.keepWork({ ...work, id: 'b', name: 'hold-2', at: 0 });
  // the app was only away for a moment: each time would leave another copy
  await first.keepWork({ ...work, id: 'c', name: 'hold-3' });
  void first.keepWorkFile('c', 'f2', 1, photo);
  await first.endWork('c');
  expect(copies()).toHaveLength(1);

  const next = launch();
  expect(await next.findWork('8', 'hold-1')).toBeUndefined();
  expect(await next.findWork('7', 'hold-2')).toBeUndefined();
  const [found, again] = await Promise.all([next.findWork('7', 'hold-1'), next.findWork('7', 'hold-1')]);
  expect(found).toMatchObject({ work: { changes: { f1: 'متن' } }, files: [{ field: 'f2' }] });
  expect([found?.take(), again?.take()]).toEqual([true, false]);
  await next.dropWork('a'); // written by now
  // its form still sends it
  expect(copies()).toHaveLength(1);

  const last = launch();
  expect(await last.findWork('7', 'hold-1')).toBeUndefined();
  expect(copies()).toEqual([]);
});
