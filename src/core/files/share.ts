import { headersFor, whileItLasts } from '@/core/client';
import { files } from '@/platform/files';
import { shareFile } from '@/platform/share';
import { shareName } from './names';

/** This build can download files and hand them on. */
export const canDownload = true;

const NOT_RECEIVED = 'دریافت فایل انجام نشد؛ اتصال اینترنت را بررسی کنید و دوباره تلاش کنید.';
const NOT_WRITTEN = 'فایل روی گوشی ذخیره نشد؛ فضای گوشی را بررسی کنید و دوباره تلاش کنید.';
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

let isOpen = false;

/** One sheet at a time: a second one, asked for while the first is open, would only fail. */
async function share(uri: string, name: string, type?: string) {
  if (isOpen) return;
  isOpen = true;
  await shareFile(uri, name, type)
    .catch(failWith(NO_SHARING))
    .finally(() => {
      isOpen = false;
    });
}

/** Downloads a file of the server and opens the share sheet for it. Fails with a text for the user. */
export async function downloadAuthed(address: string, name: string): Promise<void> {
  const file = shareName(name);
  const download = files.download(address, headersFor(address), file, PATIENCE_MS);
  await share(await whileItLasts(download.catch(failWith(NOT_RECEIVED))), file, typeOf(file));
}

/** Opens the share sheet for a text made on the phone. Fails with a text for the user. */
export async function saveText(name: string, text: string, type = 'text/csv'): Promise<void> {
  const file = shareName(name);
  await share(await files.writeShared(file, text).catch(failWith(NOT_WRITTEN)), file, type);
}
