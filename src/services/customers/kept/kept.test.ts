import * as fs from 'node:fs';
import * as mockDisk from '@/platform/files/diskPhone.fixture';
import type { CustomerTuple } from './readRows';

jest.mock('expo-file-system', () => mockDisk.fileSystem);
jest.mock('expo-file-system/legacy', () => mockDisk.legacy);
jest.mock('expo/fetch', () => ({ fetch: jest.fn() }));

const { phone } = mockDisk;

const HOUR = 3_600_000;
const NOW = Date.parse('2026-05-02T09:00:00');

const own = { ctype: 'doctor', id: 5, name: 'امید نور', address: 'ونک [۲],["' };
const tuple = (id: number): CustomerTuple => ['pharmacy', id, `داروخانه ${id} ],["`, null, 'تهران', [id, 2]];
const everybodyOf = (count: number) => Array.from({ length: count }, (_, at) => tuple(at + 1));

const server = jest.fn<Promise<unknown>, [path: string]>();

/** The app as it starts, with what lies on the phone. */
function launch() {
  jest.resetModules();
  const { sync }: typeof import('./sync') = require('./sync');
  const { keptCustomer }: typeof import('./lists') = require('./lists');
  const { everybody }: typeof import('./everybody') = require('./everybody');
  const { ownList }: typeof import('./ownList') = require('./ownList');
  const { nextSession }: typeof import('@/core/client') = require('@/core/client');
  const read = async (user = '7') => {
    await Promise.all([ownList(user).ready(), everybody.ready()]);
    const [mine, all] = [ownList(user).now(), everybody.now()];
    return [mine?.at, mine?.rows.length, all?.at, all?.rows.length];
  };
  return { sync, keptCustomer, everybody, read, nextSession };
}

const folder = () => `${phone.root}/documents/offline`;
const put = (name: string, content: unknown) =>
  fs.writeFileSync(
    `${folder()}/${name}.json`,
    typeof content === 'string' ? content : JSON.stringify(content),
  );

beforeEach(() => {
  phone.begin();
  fs.mkdirSync(folder(), { recursive: true });
  jest.useFakeTimers({ now: NOW, doNotFake: ['setTimeout'] });
  server.mockReset().mockImplementation(async (path) => ({
    mine: [own, null],
    ...(path.includes('all') && { all: everybodyOf(3) }),
  }));
  global.fetch = jest.fn(async (address: string) => {
    const answer = await server(address.split('/api/v1')[1] ?? '');
    // with a space after each comma between customers, as some servers write
    const text = JSON.stringify(answer).replaceAll('],["', '], ["');
    return new Response(text, { headers: { 'content-type': 'application/json' } });
  }) as never;
});
afterEach(() => {
  jest.useRealTimers();
  fs.rmSync(phone.root, { recursive: true });
});

test('a first fetch brings both lists, for this run and the next; a second account has its own', async () => {
  server.mockResolvedValue({ all: everybodyOf(5000), mine: [own] });
  const first = launch();
  await first.sync('7');
  expect(await first.read()).toEqual([NOW, 1, NOW, 5000]);

  const next = launch();
  expect(await next.read()).toEqual([NOW, 1, NOW, 5000]);
  expect(await next.read('9')).toEqual([0, 0, NOW, 5000]);
  expect(next.keptCustomer('7', 'doctor:5')).toEqual({ ...own, own: true });
  expect(next.keptCustomer('9', 'doctor:5')).toBeNull();
  expect(next.keptCustomer('9', 'pharmacy:4321')).toMatchObject({
    name: 'داروخانه 4321 ],["',
    centers: [4321, 2],
  });
});

test.each([
  ['nothing when both are new', 2.9, 24, 3, null],
  ['the own list after three hours', 3, 24, 3, '/rep/offline'],
  ['both after a day', 1, 24.1, 3, '/rep/offline?all=1'],
  ['both as long as there are no others', 1, 1, 0, '/rep/offline?all=1'],
  ['the own list when the clock was ahead', -5, 1, 3, '/rep/offline'],
  ['both when the clock was ahead', 1, -5, 3, '/rep/offline?all=1'],
])('fetches %s', async (_, mineAge, allAge, others, path) => {
  put('mine-7', { at: NOW - mineAge * HOUR, rows: [own] });
  put('all-customers', { at: NOW - allAge * HOUR, rows: everybodyOf(others) });
  await launch().sync('7');
  expect(server.mock.calls).toEqual(path ? [[path]] : []);
});

test.each([
  ['mine-7', '{"at":1,"rows":[{"ctype":"doc', [0, 0, NOW, 2], '/rep/offline'],
  [
    'all-customers',
    '{"at":1,"rows":[["doctor",5,"x",null,null,[]],["doc',
    [NOW, 1, 0, 0],
    '/rep/offline?all=1',
  ],
])('a damaged %s leaves the other list alone, and is fetched again', async (name, damaged, found, path) => {
  put('mine-7', { at: NOW, rows: [own] });
  put('all-customers', { at: NOW, rows: everybodyOf(2) });
  put(name, damaged);
  const app = launch();
  expect(await app.read()).toEqual(found);
  await app.sync('7');
  expect(server).toHaveBeenCalledWith(path);
  expect(fs.readdirSync(folder()).sort()).toEqual(['all-customers.json', 'mine-7.json']);
});

test('killed at any moment of a fetch, the next start has each list whole and fetches what is missing', async () => {
  const old = NOW - 30 * HOUR;
  for (let step = 1; ; step++) {
    phone.switchOn();
    put('mine-7', { at: old, rows: [own, own] });
    put('all-customers', { at: old, rows: everybodyOf(2) });
    phone.switchOn(step);
    await launch().sync('7');
    const killed = phone.steps >= step;
    phone.switchOn();
    const next = launch();
    const [mineAt, mine, allAt, all] = await next.read();
    expect([[old, 2], [NOW, 1]]).toContainEqual([mineAt, mine]); // biome-ignore format: pairs
    expect([[old, 2], [NOW, 3]]).toContainEqual([allAt, all]); // biome-ignore format: pairs
    await next.sync('7');
    expect(await next.read()).toEqual([NOW, 1, NOW, 3]);
    if (!killed) break;
  }
});

test('an answer that comes after the account has changed is dropped, and holds up nobody', async () => {
  const app = launch();
  let answer = (_: unknown) => {};
  server.mockReturnValueOnce(new Promise((done) => (answer = done)));
  const late = app.sync('7');
  await app.read();
  await app.sync('7'); // one at a time
  expect(server).toHaveBeenCalledTimes(1);

  app.nextSession();
  await app.sync('9');
  answer({ mine: [own, own], all: everybodyOf(99) });
  await late;
  expect(await app.read('7')).toEqual([0, 0, NOW, 3]);
  expect(await app.read('9')).toEqual([NOW, 1, NOW, 3]);
});

test('nothing is sent for an account that left while its files were read', async () => {
  const app = launch();
  const late = app.sync('7');
  app.nextSession();
  await late;
  expect(server).not.toHaveBeenCalled();
});

test('an answer without lists changes nothing', async () => {
  put('mine-7', { at: 1, rows: [own] });
  put('all-customers', { at: 1, rows: everybodyOf(2) });
  const app = launch();
  server.mockResolvedValueOnce({}).mockResolvedValueOnce({ mine: [] });
  await app.sync('7');
  expect(await app.read()).toEqual([1, 1, 1, 2]);
  await app.sync('7');
  expect(await app.read()).toEqual([NOW, 0, 1, 2]);
});
