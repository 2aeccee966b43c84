import * as fs from 'node:fs';
import * as mockDisk from '@/platform/files/diskPhone.fixture';
import type { LeftForm } from './leftFiles';

const mockLeft = jest.fn();
jest.mock('expo-file-system', () => mockDisk.fileSystem);
jest.mock('expo-file-system/legacy', () => mockDisk.legacy);
jest.mock('expo/fetch', () => ({ fetch: jest.fn() }));
jest.mock('@/platform/pictures', () => ({ pictures: { left: mockLeft } }));

const { phone } = mockDisk;
const EMPTY: { entries: readonly LeftForm[] } = { entries: [] };

beforeEach(phone.begin);
afterEach(() => fs.rmSync(phone.root, { recursive: true }));

/** The app as it starts, with what lies on the phone. */
function launch() {
  jest.resetModules();
  const { kept, textStore }: typeof import('@/core/files') = require('@/core/files');
  const { leftFiles, leftFilesIn }: typeof import('./leftFiles') = require('./leftFiles');
  const book = kept(textStore('offline/'), 'book', { empty: EMPTY, parse: JSON.parse });
  const held = async () => {
    const found = await Promise.all((book.now()?.entries ?? []).map(leftFiles));
    return found.flat().map(({ field, file }) => `${field} ${fs.readFileSync(file.uri, 'utf8')}`);
  };
  return { book, files: leftFilesIn(book), held };
}

function file(text: string) {
  const uri = `${phone.root}/cache/${text}`;
  fs.writeFileSync(uri, text);
  return { uri, name: `${text}.jpg`, mime: 'image/jpeg' };
}

test('a form that the phone ended behind the camera has its recording and the photo, and copies go with it', async () => {
  const first = launch();
  await first.book.change(() => ({ entries: [{ id: 'a', camera: { field: 'f2', at: 5 } }] }));
  await first.files.keep('a', 'f1', 1, file('speech'));
  fs.rmSync(`${phone.root}/cache/speech`);

  mockLeft.mockImplementation(async () => [file('photo')]);
  for (const start of [1, 2]) {
    const next = launch();
    await next.book.ready();
    await next.files.addPhotos();
    await next.files.dropOthers();
    expect([start, await next.held()]).toEqual([start, ['f1 speech', 'f2 photo']]);
  }
  expect(mockLeft.mock.calls).toEqual([[5]]);

  const last = launch();
  await last.book.change(() => EMPTY);
  await last.files.dropOthers();
  expect(fs.readdirSync(`${phone.root}/documents/record-files`)).toEqual([]);
});
