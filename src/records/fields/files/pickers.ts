import { pickDocuments } from '@/platform/documents';
import type { LocalFile } from '@/platform/files/types';
import { pictures } from '@/platform/pictures';

/** A file that was chosen, and how it is shown and sent. */
export interface PickedFile {
  f: LocalFile;
  kind: 'image' | 'voice' | 'file';
}

/** What a file field takes: pictures, sound and papers. */
export const DOC_TYPES = [
  'image/*',
  'audio/*',
  'application/pdf',
  'application/msword',
  'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  'application/vnd.ms-excel',
  'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  'text/plain',
  'text/csv',
];

function kindOf(mime: string): PickedFile['kind'] {
  if (mime.startsWith('audio/')) return 'voice';
  return mime.startsWith('image/') ? 'image' : 'file';
}

/** Documents as picked files: of the given kind, or of the one that their media types name. */
export const fromDocs = (documents: readonly LocalFile[], kind?: PickedFile['kind']): PickedFile[] =>
  documents.map((f) => ({ f, kind: kind ?? kindOf(f.mime) }));

// A closed dialog gives no files. A refused permission, or any other failure, rejects with a text for the user.

export const takePhoto = async (onChosen?: () => void) => fromDocs(await pictures.take(onChosen), 'image');

export const pickPhotos = async (onChosen?: () => void) => fromDocs(await pictures.pick(onChosen), 'image');

export const pickFiles = async () => fromDocs(await pickDocuments(DOC_TYPES));

export const pickVoice = async () => fromDocs(await pickDocuments(['audio/*']), 'voice');
