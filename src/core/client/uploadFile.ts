import { files } from '@/platform/files';
import type { LocalFile } from '@/platform/files/types';
import type { Mode } from './account';
import { retrying } from './again';
import { noAnswer, type RequestOptions, request, wasSlow } from './request';
import { sessionNumber } from './sessionNumber';
import type { JoinBody, StoredUpload, UploadKind } from './upload-types';

const PART_BYTES = 262_144;
/** To begin with. When that was too little it is doubled: on the weakest line a part takes minutes. */
const PART_MS = 45_000;
const LONGEST_PART_MS = 300_000;

const LETTERS = 'abcdefghijklmnopqrstuvwxyz0123456789';

const newUploadId = () =>
  Array.from({ length: 16 }, () => LETTERS[Math.floor(Math.random() * LETTERS.length)]).join('');

/**
 * Sends a file in small parts, so that a weak signal costs one part and not the file. Ends with an ApiError
 * of status 0 when the session changes meanwhile.
 */
export async function uploadFile(
  file: LocalFile,
  customer: string,
  kind: UploadKind = '',
  progress?: (share: number) => void,
  mode?: Mode,
  session = sessionNumber(),
): Promise<StoredUpload> {
  const address = `/uploads/parts/${newUploadId()}`;
  let limit = PART_MS;
  const send = <T>(method: string, path: string, options: RequestOptions) =>
    retrying(
      () =>
        request<T>(method, path, { ...options, timeout: limit, as: mode }).catch((failure) => {
          if (wasSlow(failure)) limit = Math.min(LONGEST_PART_MS, limit * 2);
          throw failure;
        }),
      5,
      session,
    );

  const parts = Math.max(1, Math.ceil((await files.size(file.uri)) / PART_BYTES));
  for (let index = 0; index < parts; index++) {
    const raw = await files.readBytes(file.uri, index * PART_BYTES, PART_BYTES);
    await send('PUT', `${address}/${index}`, { raw });
    progress?.((index + 1) / parts);
  }
  const body: JoinBody = { parts, name: file.name, mime: file.mime, customer, kind };
  const stored = await send<StoredUpload>('POST', address, { body });
  // by an answer that can't be read nobody would find the file again
  const id = Number(stored.id);
  if (!id) throw noAnswer('unreachable');
  return { ...stored, id };
}
