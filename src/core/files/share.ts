import { headersFor } from '@/core/client';
import { files } from '@/platform/files';
import { shareFile } from '@/platform/share';
import { shareName } from './names';

/** This build can download files and hand them on. */
export const canDownload = true;

const NOT_RECEIVED = 'دریافت فایل انجام نشد؛ اتصال اینترنت را بررسی کنید و دوباره تلاش کنید.';
const NO_SHARING = 'این گوشی امکان اشتراک فایل ندارد.';

/** A report is made while the server is silent. */
const PATIENCE_MS = 300_000;

const TYPES: Record<string, string> = {
  xlsx: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  csv: 'text/csv',
  pdf: 'application/pdf',
};

const failWith = (message: string) => () => {
  throw new Error(message);
};

const typeOf = (name: string) => TYPES[name.split('.').slice(1).pop() ?? ''];

/** Downloads a file of the server and opens the share sheet for it. Fails with a text for the user. */
export async function downloadAuthed(address: string, name: string): Promise<void> {
  const file = shareName(name);
  const uri = await files
    .download(address, headersFor(address), file, PATIENCE_MS)
    .catch(failWith(NOT_RECEIVED));
  await shareFile(uri, file, typeOf(file)).catch(failWith(NO_SHARING));
}

/** Opens the share sheet for a text made on the phone. Fails with a text for the user. */
export async function saveText(name: string, text: string, type = 'text/csv'): Promise<void> {
  const file = shareName(name);
  await files
    .writeShared(file, text)
    .then((uri) => shareFile(uri, file, type))
    .catch(failWith(NO_SHARING));
}
