import type { LocalFile } from '@/platform/files/types';
import type { ChangeInput } from '@/records/fields';
import { fieldWork, giveFile } from '@/records/fields/files';
import { cameraForField, dropFile, keepFile, keptFile } from '@/visits/drafts';
import type { VisitForm } from '../controller/visitForm';

/** What the fields of a visit's type hold outlives an end of the app with the visit. */
export interface OwnFiles {
  /** Keeps copies of what the server doesn't have yet, for as long as the visit is on the form. */
  watch(field: string, change: ChangeInput): void;
  /** Gives the fields the files of an earlier stay on the form, each once. */
  handIn(changeOf: (field: string) => ChangeInput): Promise<void>;
}

let count = 0;
const newKey = () => `o${Date.now().toString(36)}-${++count}`;

/** Those of the visit and type that are on the form now. */
export function ownFiles(form: VisitForm): OwnFiles {
  const {
    stay,
    draftId,
    s: { typeCode },
  } = form.now();
  const isHere = () => form.isHere(stay) && form.now().s.typeCode === typeCode;
  const keys = new Map<LocalFile, string>();
  const known = new Set<string>();

  /** Written at once: no timer runs while the app is put away. */
  const tell = (action: Parameters<VisitForm['dispatch']>[0]) => {
    form.dispatch(action);
    return form.flush();
  };

  async function drop(key: string) {
    // a visit that was left goes on with it when it is opened again
    if (!isHere()) known.delete(key);
    else if (await tell({ type: 'ownFileGone', key })) await dropFile(key);
  }

  async function keep(field: string, file: LocalFile, isWanted: () => boolean) {
    const key = newKey();
    keys.set(file, key);
    known.add(key);
    const copy = await keepFile(key, file).catch(() => null);
    if (!copy) return;
    const { name, mime } = file;
    if (isHere() && isWanted()) await tell({ type: 'ownFile', typeCode, file: { key, field, name, mime } });
    else await dropFile(key);
  }

  return {
    watch(field, change) {
      const { unsent, picking } = fieldWork(change);
      let before: readonly LocalFile[] = [];
      unsent.listen(() => {
        const files = unsent.now().map(({ file }) => file);
        const gone = before.filter((file) => !files.includes(file));
        before = files;
        for (const file of files) if (!keys.has(file)) void keep(field, file, () => before.includes(file));
        for (const file of gone) void drop(keys.get(file) ?? '');
      });
      picking.listen(() => {
        const at = picking.now();
        void cameraForField(
          at === undefined ? null : { user: form.user, draftId, at, own: { field, typeCode } },
        );
      });
    },

    async handIn(changeOf) {
      const left = form.now().s.ownFiles.filter(({ key }) => !known.has(key));
      for (const { key } of left) known.add(key);
      for (const { key, field, name, mime } of left) {
        const file = await keptFile(key, { name, mime });
        if (!isHere()) return;
        if (!file) {
          await drop(key);
          continue;
        }
        keys.set(file, key);
        giveFile(changeOf(field), file);
      }
    },
  };
}
