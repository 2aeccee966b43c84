import * as fs from 'node:fs';
import * as mockDisk from '@/platform/files/diskPhone.fixture';

jest.mock('expo-file-system', () => mockDisk.fileSystem);
jest.mock('expo-file-system/legacy', () => mockDisk.legacy);
jest.mock('expo/fetch', () => ({ fetch: jest.fn() }));
jest.mock('@/platform/pictures', () => ({ pictures: { left: jest.fn() } }));
// each start of the app would load it anew
jest.mock('expo-router', () => ({}));

const { phone } = mockDisk;
const ME = '7';

beforeEach(phone.begin);
afterEach(() => fs.rmSync(phone.root, { recursive: true }));

const settled = () => new Promise((done) => setTimeout(done, 50));

function file(name: string) {
  const uri = `${phone.root}/cache/${name}`;
  fs.writeFileSync(uri, name);
  return { uri, name, mime: 'image/jpeg' };
}

/** The app as it starts, with the visit that was on the form. */
async function launch() {
  jest.resetModules();
  const { pictures }: typeof import('@/platform/pictures') = require('@/platform/pictures');
  const { drafts }: typeof import('@/visits/drafts') = require('@/visits/drafts');
  const { addLeftPhoto }: typeof import('@/visits/drafts/leftPhoto') = require('@/visits/drafts/leftPhoto');
  const { fieldWork }: typeof import('@/records/fields/files') = require('@/records/fields/files');
  const { visitForm }: typeof import('../controller/visitForm') = require('../controller/visitForm');
  const { ownInputs }: typeof import('./ownInputs') = require('./ownInputs');
  jest.mocked(pictures.left).mockImplementation(async () => [file('photo')]);
  await drafts.ready(ME);
  await addLeftPhoto(ME);
  const form = visitForm(ME, () => false);
  form.attach();
  const own = ownInputs(form, () => ({ touchOwn() {} }) as never);
  own.handIn();
  await settled();
  const field = (key: string) => fieldWork(own.changeOf(key));
  const left = (key: string) =>
    field(key)
      .left.now()
      .map(({ uri }) => fs.readFileSync(uri, 'utf8'));
  return { form, own, field, left };
}

const copies = () => fs.readdirSync(`${phone.root}/documents/visit-files`);

test('what the fields of a visit’s type hold is in them after the phone ended the app, until it is sent', async () => {
  const { form, field } = await launch();
  form.dispatch({ type: 'customer', customer: { id: 'doctor:1', label: '' } });
  form.dispatch({ type: 'set', patch: { typeCode: 'launch' } });
  field('voice').unsent.set([{ n: 1, file: file('speech'), error: null }]);
  field('shelf').picking.set(Date.now());
  await settled();
  fs.rmSync(`${phone.root}/cache/speech`);

  for (const start of [1, 2]) {
    const { left } = await launch();
    expect([start, left('voice'), left('shelf')]).toEqual([start, ['speech'], ['photo']]);
  }

  const last = await launch();
  for (const key of ['voice', 'shelf']) {
    const { left, unsent } = last.field(key);
    const [taken] = left.now();
    if (taken) unsent.set([{ n: 1, file: taken, error: null }]);
    last.own.handIn();
    unsent.set([]);
  }
  await settled();
  expect(copies()).toEqual([]);
  const { left } = await launch();
  expect([left('voice'), left('shelf')]).toEqual([[], []]);
});
