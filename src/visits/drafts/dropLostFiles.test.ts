import * as fs from 'node:fs';
import { phone } from '@/platform/files/diskPhone.fixture';
import { initialState } from '@/visits/state';
import { dropLostFiles } from './dropLostFiles';

jest.mock('expo-file-system', () => jest.requireActual('@/platform/files/diskPhone.fixture').fileSystem);
jest.mock('expo-file-system/legacy', () => jest.requireActual('@/platform/files/diskPhone.fixture').legacy);
jest.mock('expo/fetch', () => ({ fetch: jest.fn() }));

const put = (name: string, content: unknown) =>
  fs.writeFileSync(`${phone.root}/documents/${name}`, JSON.stringify(content));

const bookWith = (key: string) => ({
  v: 2,
  current: null,
  entries: [
    { id: 'd1', at: 0, state: 'queued', s: { ...initialState(), clips: [{ key, status: 'waiting' }] } },
  ],
});

const copies = () => fs.readdirSync(`${phone.root}/documents/visit-files`).sort();

beforeEach(() => {
  phone.begin();
  fs.mkdirSync(`${phone.root}/documents/visit-files`, { recursive: true });
  for (const key of ['u1-1', 'u2-1', 'u3-1']) put(`visit-files/${key}`, 'sound');
  put('visit-draft-answers-7.json', {});
  put('visit-draft-7.json', bookWith('u1-1'));
});
afterEach(() => fs.rmSync(phone.root, { recursive: true }));

test('a recording that no visit on the phone holds goes, whoever made the visit', async () => {
  put('visit-draft-8.json', bookWith('u2-1'));
  await dropLostFiles();
  expect(copies()).toEqual(['u1-1', 'u2-1']);
});

test.each(['visit-draft-8.json', 'visit-draft-8.json.unreadable-1'])('none goes beside %s', async (name) => {
  put(name, 'no book');
  await dropLostFiles();
  expect(copies()).toHaveLength(3);
});
