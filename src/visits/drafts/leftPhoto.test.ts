import * as fs from 'node:fs';
import * as mockDisk from '@/platform/files/diskPhone.fixture';
import { initialState, reducer } from '@/visits/state';

jest.mock('expo-file-system', () => mockDisk.fileSystem);
jest.mock('expo-file-system/legacy', () => mockDisk.legacy);
jest.mock('expo/fetch', () => ({ fetch: jest.fn() }));
jest.mock('@/platform/pictures', () => ({ pictures: { left: jest.fn() } }));
// each start of the app would load it anew
jest.mock('expo-router', () => ({}));

const { phone } = mockDisk;
const ME = '7';
const visit = reducer(initialState(), { type: 'customer', customer: { id: 'doctor:1', label: '' } });

/** The app as it starts, with what lies on the phone. */
function launch() {
  jest.resetModules();
  const { pictures }: typeof import('@/platform/pictures') = require('@/platform/pictures');
  const leftPhoto: typeof import('./leftPhoto') = require('./leftPhoto');
  const { addLeftPhoto, ...camera } = leftPhoto;
  const { drafts }: typeof import('./book') = require('./book');
  const left = jest.mocked(pictures.left);
  left.mockImplementation(async () => {
    const uri = `${phone.root}/cache/photo`;
    fs.writeFileSync(uri, 'photo');
    return [{ uri, name: 'photo.jpg', mime: 'image/jpeg' }];
  });
  const start = async () => {
    await drafts.ready(ME);
    await addLeftPhoto(ME);
    return drafts.entry(ME, 'a')?.s.atts.map(({ name, status }) => `${name} ${status}`);
  };
  return { drafts, ...camera, left, start };
}

beforeEach(phone.begin);
afterEach(() => fs.rmSync(phone.root, { recursive: true }));

/** The phone ends the app while the camera is open for visit "a". */
async function endedBehindCamera() {
  const app = launch();
  await app.start();
  await app.drafts.saveDraft(ME, 'a', visit);
  const before = Date.now();
  await new Promise<void>((opened) => {
    void app.takeForVisit(ME, 'a', () => new Promise(() => opened()));
  });
  return before;
}

test('a photo for which the phone ended the app is in its visit after the next start, once', async () => {
  const before = await endedBehindCamera();
  const next = launch();
  expect(await next.start()).toEqual(['photo.jpg waiting']);
  expect(next.left.mock.lastCall?.[0]).toBeGreaterThanOrEqual(before);
  expect(fs.readdirSync(`${phone.root}/documents/visit-files`)).toHaveLength(1);

  const later = launch();
  expect(await later.start()).toEqual(['photo.jpg waiting']);
  expect(later.left).not.toHaveBeenCalled();
});

test('a visit that waited and was only looked at goes out with the photo', async () => {
  const app = launch();
  await app.start();
  await app.drafts.queueDraft(ME, 'a', visit, 'manager');
  app.drafts.openDraft(ME, 'a');
  void app.takeForVisit(ME, 'a', () => new Promise(() => {}));
  await app.drafts.isWritten(ME);
  const next = launch();
  expect(await next.start()).toEqual(['photo.jpg waiting']);
  expect(next.drafts.entry(ME, 'a')?.state).toBe('queued');
});

test('a photo for a field of its type brings a visit that waited back to the rep: only the form sends it', async () => {
  const app = launch();
  await app.start();
  await app.drafts.queueDraft(ME, 'a', { ...visit, typeCode: 'launch' }, 'manager');
  app.drafts.openDraft(ME, 'a');
  await app.cameraForField({ user: ME, draftId: 'a', at: 1, own: { field: 'f', typeCode: 'launch' } });
  const next = launch();
  expect(await next.start()).toEqual([]);
  expect(next.drafts.entry(ME, 'a')).toMatchObject({ state: 'draft', s: { ownFiles: [{ field: 'f' }] } });
});

test('killed at any moment of that start, the one after it has the photo, once', async () => {
  for (let step = 1; ; step++) {
    fs.rmSync(`${phone.root}/documents`, { recursive: true, force: true });
    phone.switchOn();
    await endedBehindCamera();
    phone.switchOn(step);
    await launch().start();
    const killed = phone.steps >= step;
    phone.switchOn();
    expect(await launch().start()).toEqual(['photo.jpg waiting']);
    if (!killed) break;
  }
});

test('a camera that gave its photo, or none, leaves nothing for the next start', async () => {
  const app = launch();
  await app.start();
  await app.drafts.saveDraft(ME, 'a', visit);
  expect(await app.takeForVisit(ME, 'a', async () => 'photo')).toBe('photo');
  await expect(app.takeForVisit(ME, 'a', () => Promise.reject(new Error('refused')))).rejects.toThrow();
  const next = launch();
  expect(await next.start()).toEqual([]);
  expect(next.left).not.toHaveBeenCalled();
});
