import * as fs from 'node:fs';
import { manipulateAsync } from 'expo-image-manipulator';
import {
  getPendingResultAsync,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker';
import * as mockDisk from '@/platform/files/diskPhone.fixture';
import { pictures } from '.';

jest.mock('expo-file-system', () => mockDisk.fileSystem);
jest.mock('expo-image-manipulator', () => ({ manipulateAsync: jest.fn() }));
jest.mock('expo-image-picker', () => ({
  getPendingResultAsync: jest.fn(),
  launchCameraAsync: jest.fn(),
  launchImageLibraryAsync: jest.fn(),
  requestCameraPermissionsAsync: jest.fn(),
}));

const picked = (...assets: object[]) =>
  jest.mocked(launchImageLibraryAsync).mockResolvedValue({ canceled: false, assets } as never);

const photo = {
  uri: 'file:///p',
  width: 1600,
  height: 1200,
  fileName: 'در.مطب.JPEG',
  mimeType: 'image/jpeg',
};

beforeEach(() => {
  jest.mocked(manipulateAsync).mockReset();
  jest.mocked(manipulateAsync).mockResolvedValue({ uri: 'file:///smaller' } as never);
});

test.each([
  ['small and light: as it is', { fileSize: 599_999 }, null],
  ['a drawing, which may be transparent: as it is', { fileSize: 9, mimeType: 'image/png' }, null],
  ['heavy: written anew', { fileSize: 600_000 }, []],
  ['of a kind that few can open: written anew', { fileSize: 9, mimeType: 'image/heic' }, []],
  ['large', { width: 4000, height: 3000 }, [{ resize: { width: 1600 } }]],
  ['large and upright', { width: 3000, height: 4000 }, [{ resize: { height: 1600 } }]],
  ['of unknown size: written anew', { width: 0, height: 0 }, []],
])('a photo that is %s', async (_, size, changes) => {
  picked({ ...photo, ...size });
  const [file] = await pictures.pick();
  if (!changes) {
    expect(manipulateAsync).not.toHaveBeenCalled();
    expect(file).toEqual({ uri: photo.uri, name: photo.fileName, mime: { ...photo, ...size }.mimeType });
    return;
  }
  expect(manipulateAsync).toHaveBeenCalledWith(photo.uri, changes, { compress: 0.7 });
  expect(file).toEqual({ uri: 'file:///smaller', name: 'در.مطب.jpg', mime: 'image/jpeg' });
});

test('only one photo is in memory at a time, and one that fails goes as it is', async () => {
  let open = 0;
  jest.mocked(manipulateAsync).mockImplementation(async (uri) => {
    open += 1;
    expect(open).toBe(1);
    await new Promise((resolve) => setTimeout(resolve));
    open -= 1;
    if (uri === 'b') throw new Error('no memory');
    return { uri: `${uri}-smaller` } as never;
  });
  picked(...['a', 'b', 'c'].map((uri) => ({ ...photo, uri, width: 4000 })));
  expect((await pictures.pick()).map(({ uri }) => uri)).toEqual(['a-smaller', 'b', 'c-smaller']);
});

test('without the permission no camera opens; a closed camera gives nothing', async () => {
  jest.mocked(requestCameraPermissionsAsync).mockResolvedValueOnce({ granted: false } as never);
  await expect(pictures.take()).rejects.toThrow('اجازه دسترسی به دوربین داده نشد.');
  expect(launchCameraAsync).not.toHaveBeenCalled();

  jest.mocked(requestCameraPermissionsAsync).mockResolvedValueOnce({ granted: true } as never);
  jest.mocked(launchCameraAsync).mockResolvedValueOnce({ canceled: true, assets: null });
  expect(await pictures.take()).toEqual([]);
});

describe('at the next start, the photo for which the phone ended the app', () => {
  const { phone } = mockDisk;
  const opened = Date.parse('2026-05-02T09:00:00');
  const write = (name: string, content: string, secondsLater: number) => {
    const path = `${phone.root}/cache/ImagePicker/${name}`;
    fs.writeFileSync(path, content);
    fs.utimesSync(path, new Date(), new Date(opened + secondsLater * 1000));
    return path;
  };
  beforeEach(() => {
    phone.begin();
    jest.mocked(getPendingResultAsync).mockResolvedValue(null);
  });
  afterEach(() => fs.rmSync(phone.root, { recursive: true }));

  test('is found where the camera wrote it', async () => {
    expect(await pictures.left(opened)).toEqual([]);
    fs.mkdirSync(`${phone.root}/cache/ImagePicker`);
    write('earlier.jpeg', 'photo', -60);
    write('given-up.jpeg', '', 5);
    expect(await pictures.left(opened)).toEqual([]);
    const uri = write('new.jpeg', 'photo', 5);
    // an older phone tells the file's time without the part of the second
    expect(await pictures.left(opened + 5400)).toMatchObject([
      { uri: 'file:///smaller', mime: 'image/jpeg' },
    ]);
    expect(manipulateAsync).toHaveBeenCalledWith(uri, [{ resize: { width: 1600 } }], { compress: 0.7 });
  });

  test('comes from the picker, when that could keep it', async () => {
    jest.mocked(getPendingResultAsync).mockResolvedValue({ canceled: false, assets: [photo] } as never);
    expect(await pictures.left(opened)).toMatchObject([{ uri: photo.uri }]);
  });
});
