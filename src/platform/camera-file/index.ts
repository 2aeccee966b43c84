import { Directory, File, Paths } from 'expo-file-system';
import type { CameraFile } from './types';

/** Where the picker lets the camera write. The file stays when the app was ended before the picker could delete it. */
const FOLDER = 'ImagePicker';

/** Older phones tell the time of a file in whole seconds, and on all of them it may be some ms behind the clock. */
const BEHIND_MS = 1000;

export const cameraFile: CameraFile = (since) => {
  const folder = new Directory(Paths.cache, FOLDER);
  const photos = (folder.exists ? folder.list() : []).filter(
    (one): one is File =>
      one instanceof File && one.size > 0 && (one.modificationTime ?? 0) >= since - BEHIND_MS,
  );
  return photos.at(-1)?.uri;
};
