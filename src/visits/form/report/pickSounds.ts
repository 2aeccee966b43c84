import { pickDocuments } from '@/platform/documents';
import type { LocalFile } from '@/platform/files/types';
import { fromDocs, type PickedFile } from '@/records/fields/files';

/** Messengers save recordings as films, and some phones know no media type for them. */
const TYPES = ['audio/*', 'video/mp4', 'video/webm', 'application/octet-stream'];

const isSound = ({ name, mime }: LocalFile) =>
  /^(audio|video)\//.test(mime) || /\.(mp3|m4a|aac|ogg|oga|opus|wav|webm|amr|3gp|mp4|flac)$/i.test(name);

/** A file that was saved twice may be called "voice.m4a (1)": its ending must stand at its end. */
export const withEndingLast = (name: string) => name.replace(/(\.[a-z0-9]{2,4})( \(\d+\))$/i, '$2$1');

/** The sounds among what was picked, and whether anything else was. */
export function soundsIn(documents: readonly LocalFile[]): { sounds: PickedFile[]; hasOthers: boolean } {
  const named = documents.map((file) => ({ ...file, name: withEndingLast(file.name) }));
  const sounds = named.filter(isSound);
  return { sounds: fromDocs(sounds, 'voice'), hasOthers: sounds.length < named.length };
}

export const pickSounds = async () => soundsIn(await pickDocuments(TYPES));
