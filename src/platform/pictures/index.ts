import {
  getPendingResultAsync,
  type ImagePickerAsset,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker';
import { cameraFile } from '@/platform/camera-file';
import type { LocalFile } from '@/platform/files/types';
import { shrink } from './shrink';
import type { Pictures } from './types';

/**
 * With this quality the picker copies the file. With any other it would unpack the whole photo first, which takes 200 MB
 * for 50 megapixels and fails where the phone hasn't got them.
 */
const options = { mediaTypes: ['images' as const], quality: 1 };

/** One after another: a dozen photos in memory at once would end the app on a cheap phone. */
async function shrunk(
  pictures: readonly ImagePickerAsset[] | null | undefined,
  onChosen?: () => void,
): Promise<LocalFile[]> {
  if (pictures?.length) onChosen?.();
  const files: LocalFile[] = [];
  for (const picture of pictures ?? []) files.push(await shrink(picture, files.length + 1));
  return files;
}

/** Nobody has measured the photo that was left. Every camera's are larger than what is sent. */
const LARGE = { width: 9999, height: 9999 };

export const pictures: Pictures = {
  async take(onChosen) {
    const { granted } = await requestCameraPermissionsAsync();
    if (!granted) throw new Error('اجازه دسترسی به دوربین داده نشد.');
    return shrunk((await launchCameraAsync(options)).assets, onChosen);
  },
  async pick(onChosen) {
    const { assets } = await launchImageLibraryAsync({ ...options, allowsMultipleSelection: true });
    return shrunk(assets, onChosen);
  },
  async left(since) {
    // the picker knows of it only if the phone let the app end in order, which it seldom does when memory is short
    const pending = await getPendingResultAsync().catch(() => null);
    if (pending && 'assets' in pending && pending.assets) return shrunk(pending.assets);
    const uri = cameraFile(since);
    return uri ? shrunk([{ uri, ...LARGE }]) : [];
  },
};
