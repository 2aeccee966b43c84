import { kept, textStore } from '@/core/files';
import type { LocalFile } from '@/platform/files/types';
import { pictures } from '@/platform/pictures';
import { changeVisit } from './holder';
import { keepFile } from './keptFiles';

/** The visit for which the camera is open. */
interface OpenCamera {
  user: string;
  draftId: string;
  /** In ms. */
  at: number;
  /** The photo is for a field of the visit's type. */
  own?: { field: string; typeCode: string | null };
}

const camera = kept<OpenCamera | null>(textStore('camera-'), 'visit', {
  empty: null,
  parse: JSON.parse,
  isEmpty: (open) => open === null,
});

/** A field of the visit's type has a camera or picker open, or none any more. */
export const cameraForField = (open: OpenCamera | null): Promise<boolean> => camera.change(() => open);

/**
 * Takes a photo for a visit. Phones with little memory end the app behind the camera: what the photo is for is written
 * down before that opens, and the next start adds it.
 */
export async function takeForVisit<Taken>(
  user: string,
  draftId: string,
  take: () => Promise<Taken>,
): Promise<Taken> {
  await camera.change(() => ({ user, draftId, at: Date.now() }));
  try {
    return await take();
  } finally {
    void camera.change(() => null);
  }
}

/** Answers false when the phone couldn't write it. */
async function add({ user, draftId, at, own }: OpenCamera, photo: LocalFile): Promise<boolean> {
  // the same after a start that was cut off: it is added once
  const key = `left-${at.toString(36)}`;
  const copy = await keepFile(key, photo).catch(() => null);
  const { name, mime } = photo;
  if (copy === null) return false;
  if (own) {
    const file = { key, field: own.field, name, mime };
    return changeVisit(user, draftId, [{ type: 'ownFile', typeCode: own.typeCode, file }]);
  }
  return changeVisit(user, draftId, [
    { type: 'removeUpload', key },
    { type: 'uploadStart', key, kind: 'image', name, mime },
    { type: 'uploadWaiting', key },
  ]);
}

/** Adds the photo for which the app was ended to its visit. Never fails. */
export async function addLeftPhoto(user: string): Promise<void> {
  await camera.ready();
  const open = camera.now();
  if (open?.user !== user) return;
  const [photo] = await pictures.left(open.at).catch(() => []);
  if (!photo || (await add(open, photo))) await camera.change(() => null);
}
