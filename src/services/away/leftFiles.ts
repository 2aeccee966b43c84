import { type CopyFolder, copyFolder, type Kept } from '@/core/files';
import type { LocalFile } from '@/platform/files/types';
import { pictures } from '@/platform/pictures';

/** A copy of a file that a form held, and the server hasn't. */
export interface LeftFile {
  key: string;
  /** The field that it belongs to. */
  field: string;
  name: string;
  mime: string;
}

/** A form's files outlive the app here: what a picker or the recorder gave may go at any time. */
const formCopies = copyFolder('record-files');

/** A form that the phone may have ended with the app. */
export interface LeftForm {
  id: string;
  files?: readonly LeftFile[];
  /** The field for which a camera was open then, and since when. */
  camera?: { field: string; at: number };
}

export const newEntryId = (): string =>
  `o${Date.now().toString(36)}${Math.random().toString(36).slice(2, 6)}`;

/** The copies of the files that the forms of a book held. Each book has a folder of its own. */
export function leftFilesIn<Book extends { entries: readonly LeftForm[] }>(
  book: Kept<Book>,
  copies = formCopies,
) {
  const entries = (): readonly LeftForm[] => book.now()?.entries ?? [];
  /** The keys of the copies that this run of the app has made, by form. */
  const made = new Map<string, Set<string>>();
  const mark = (all: Book, id: string, change: Partial<LeftForm>): Book => ({
    ...all,
    entries: all.entries.map((entry) => (entry.id === id ? { ...entry, ...change } : entry)),
  });

  /** Copies a file of that entry's form. Answers false when the phone couldn't write it. */
  async function keep(id: string, field: string, n: string | number, file: LocalFile): Promise<boolean> {
    const key = `${id}-${n}`;
    made.set(id, (made.get(id) ?? new Set()).add(key));
    const copy = await copies.keep(key, file.uri).catch(() => null);
    if (copy === null) return false;
    const { name, mime } = file;
    return book.change((all) => {
      const others = all.entries.find((entry) => entry.id === id)?.files?.filter((one) => one.key !== key);
      return mark(all, id, { files: [...(others ?? []), { key, field, name, mime }] });
    });
  }

  return {
    keep,

    /** The copied files of one form. */
    of: filesFrom(copies),

    /** Drops the copies of a form that is before the user again, with the files themselves. Never fails. */
    async dropOf(id: string): Promise<void> {
      const keys = [...(made.get(id) ?? [])];
      made.delete(id);
      await Promise.all(keys.map(copies.drop));
    },

    /** Adds the photo behind whose camera the phone ended the app. For the start of the app; never fails. */
    async addPhotos(): Promise<void> {
      for (const { id, camera } of entries()) {
        if (!camera) continue;
        const photos = await pictures.left(camera.at).catch(() => []);
        const kept = await Promise.all(photos.map((photo, at) => keep(id, camera.field, `left${at}`, photo)));
        if (kept.every(Boolean)) await book.change((all) => mark(all, id, { camera: undefined }));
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

const filesFrom =
  (copies: CopyFolder) =>
  async ({ files = [] }: Pick<LeftForm, 'files'>): Promise<FoundFile[]> => {
    const found = await Promise.all(
      files.map(async ({ key, field, name, mime }) => {
        const uri = await copies.find(key).catch(() => null);
        return uri === null ? [] : [{ field, file: { uri, name, mime } }];
      }),
    );
    return found.flat();
  };

export const leftFiles = filesFrom(formCopies);
