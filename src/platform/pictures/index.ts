import {
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker';
import type { LocalFile } from '@/platform/files/types';
import { shrink } from './shrink';
import type { Pictures } from './types';

const QUALITY = 0.8;

/** One after another: a dozen photos in memory at once would end the app on a cheap phone. */
async function shrunk({ assets }: ImagePickerResult): Promise<LocalFile[]> {
  const files: LocalFile[] = [];
  for (const picture of assets ?? []) files.push(await shrink(picture, files.length + 1));
  return files;
}

export const pictures: Pictures = {
  async take() {
    const { granted } = await requestCameraPermissionsAsync();
    if (!granted) throw new Error('اجازه دسترسی به دوربین داده نشد.');
    return shrunk(await launchCameraAsync({ mediaTypes: ['images'], quality: QUALITY }));
  },
  async pick() {
    const options = { allowsMultipleSelection: true, quality: QUALITY };
    return shrunk(await launchImageLibraryAsync({ mediaTypes: ['images'], ...options }));
  },
};
