import { type Action, manipulateAsync } from 'expo-image-manipulator';
import type { ImagePickerAsset } from 'expo-image-picker';
import type { LocalFile } from '@/platform/files/types';

const LONGEST_SIDE = 1600;
const QUALITY = 0.7;
/** From this size on a picture is written anew, even when it is small enough to look at. */
const HEAVY_BYTES = 600_000;

const JPEG = 'image/jpeg';
/** Any phone and browser shows these. The others, such as a phone's own HEIC, are written anew. */
const SHOWN_ANYWHERE = [JPEG, 'image/png', 'image/gif', 'image/webp'];

/** What to do while the picture is written anew; null leaves it as it is. */
function changes({ width, height, fileSize, mimeType = JPEG }: ImagePickerAsset): Action[] | null {
  const longest = Math.max(width, height);
  if (longest > LONGEST_SIDE)
    return [{ resize: width >= height ? { width: LONGEST_SIDE } : { height: LONGEST_SIDE } }];
  return longest > 0 && (fileSize ?? 0) < HEAVY_BYTES && SHOWN_ANYWHERE.includes(mimeType) ? null : [];
}

/** Makes a picture small enough to be sent. One that can't be written anew is sent as it is. */
export async function shrink(picture: ImagePickerAsset, number: number): Promise<LocalFile> {
  const name = picture.fileName || `photo-${Date.now()}-${number}.jpg`;
  const asPicked = { uri: picture.uri, name, mime: picture.mimeType || JPEG };
  const actions = changes(picture);
  if (!actions) return asPicked;
  try {
    // the memory it takes is free again by the end
    const { uri } = await manipulateAsync(picture.uri, actions, { compress: QUALITY });
    return { uri, name: `${name.replace(/\.[^.]*$/, '')}.jpg`, mime: JPEG };
  } catch {
    return asPicked;
  }
}
