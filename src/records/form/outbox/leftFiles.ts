import { copyFolder, type Kept } from '@/core/files';
import type { LocalFile } from '@/platform/files/types';
import { pictures } from '@/platform/pictures';
import { markEntry, type RecordsOutboxBook, type RecordsOutboxEntry } from './book';

/** A form's files outlive the app here: what a picker or the recorder gave may go at any time. */
const copies = copyFolder('record-files');

/** Those of the forms that a book holds. */
export function leftFilesIn(book: Kept<RecordsOutboxBook>) {
  const entries = () => book.now()?.entries ?? [];

  /** Copies a file of that entry's form. Answers false when the phone couldn't write it. */
  async function keep(id: string, field: string, n: string | number, file: LocalFile): Promise<boolean> {
    const key = `${id}-${n}`;
    const copy = await copies.keep(key, file.uri).catch(() => null);
    if (copy === null) return false;
    const { name, mime } = file;
    return book.change((all) => {
      const others = all.entries.find((entry) => entry.id === id)?.files?.filter((one) => one.key !== key);
      return markEntry(all, id, { files: [...(others ?? []), { key, field, name, mime }] });
    });
  }

  return {
    keep,

    /** Adds the photo behind whose camera the phone ended the app. For the start of the app; never fails. */
    async addPhotos(): Promise<void> {
      for (const { id, camera } of entries()) {
        if (!camera) continue;
        const photos = await pictures.left(camera.at).catch(() => []);
        const kept = await Promise.all(photos.map((photo, at) => keep(id, camera.field, `left${at}`, photo)));
        if (kept.every(Boolean)) await book.change((all) => markEntry(all, id, { camera: undefined }));
      }
    },

    /** Drops the copies of forms that have gone. Never fails. */
    async dropOthers(): Promise<void> {
      if ((await book.ready()) === 'unreadable') return;
      await copies.dropOthers(entries().flatMap(({ files = [] }) => files.map(({ key }) => key)));
    },
  };
}

/** A file that goes back into its field. */
export interface FoundFile {
  field: string;
  file: LocalFile;
}

export async function leftFiles({ files = [] }: RecordsOutboxEntry): Promise<FoundFile[]> {
  const found = await Promise.all(
    files.map(async ({ key, field, name, mime }) => {
      const uri = await copies.find(key).catch(() => null);
      return uri === null ? [] : [{ field, file: { uri, name, mime } }];
    }),
  );
  return found.flat();
}
