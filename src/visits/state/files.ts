import type { StoredUpload } from '@/core/client';
import type { TranscriptPart } from './extractResult';
import { readSig } from './report';
import type { AttItem, ClipItem, FileKind, VisitFormState } from './types';

type ItemPatch = Partial<Pick<ClipItem, 'status' | 'progress' | 'error' | 'mime' | 'transcript'>>;

export function startUpload(
  s: VisitFormState,
  kind: FileKind,
  file: Pick<ClipItem, 'key' | 'name' | 'mime'>,
): VisitFormState {
  const item = { ...file, status: 'uploading' as const };
  if (kind === 'voice') return { ...s, clips: [...s.clips, { ...item, transcript: '' }] };
  return { ...s, atts: [...s.atts, { ...item, kind }] };
}

export const holdsFile = ({ clips, atts }: Pick<VisitFormState, 'clips' | 'atts'>, key: string): boolean =>
  [...clips, ...atts].some((item) => item.key === key);

export function patchFile(s: VisitFormState, key: string, patch: ItemPatch): VisitFormState {
  if (!holdsFile(s, key)) return s;
  const patched = <Item extends ClipItem | AttItem>(items: Item[]) =>
    items.map((item) => (item.key === key ? { ...item, ...patch } : item));
  return { ...s, clips: patched(s.clips), atts: patched(s.atts) };
}

const notThis = (key: string) => (item: { key: string }) => item.key !== key;

export const removeFile = (s: VisitFormState, key: string): VisitFormState => ({
  ...s,
  clips: s.clips.filter(notThis(key)),
  atts: s.atts.filter(notThis(key)),
});

/** In place of the item with the same key; at the end when the server found it to be of the other list. */
function put<Item extends { key: string }>(items: Item[], item: Item): Item[] {
  const known = items.some(({ key }) => key === item.key);
  return known ? items.map((one) => (one.key === item.key ? item : one)) : [...items, item];
}

/** The server decides whether a file is a clip. One that has left the visit doesn't come back. */
export function finishUpload(s: VisitFormState, key: string, upload: StoredUpload): VisitFormState {
  const { id, name, mime, url, size } = upload;
  if (!holdsFile(s, key)) return s;
  if (upload.kind === 'voice') {
    const clip: ClipItem = { key, id, name, url, status: 'ready', transcript: '' };
    return { ...s, clips: put(s.clips, clip), atts: s.atts.filter(notThis(key)) };
  }
  const kind = upload.kind === 'image' ? 'image' : 'file';
  const att: AttItem = { key, id, kind, name, mime, url, size, status: 'ready' };
  return { ...s, clips: s.clips.filter(notThis(key)), atts: put(s.atts, att) };
}

/** Each clip takes what was heard in it, unless the rep has corrected it while the analysis ran. */
export function fillTranscripts(
  s: VisitFormState,
  parts: readonly TranscriptPart[] | null | undefined,
): ClipItem[] {
  const [, , sent] = readSig(s.analysingSig ?? '["",[],{}]');
  const heard = new Map(parts?.map(({ id, transcript }) => [String(id), transcript]));
  return s.clips.map((clip) => {
    const transcript = heard.get(String(clip.id));
    const isOwn = clip.transcript.trim() !== (sent[String(clip.id)] ?? '');
    return transcript && !isOwn ? { ...clip, transcript } : clip;
  });
}
