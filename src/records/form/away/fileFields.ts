import type { LocalFile } from '@/platform/files/types';
import { isFiles, liveFields, type TypeSpec } from '@/records/definitions';
import type { ChangeInput } from '@/records/fields';
import { fieldWork } from '@/records/fields/files';

export type FileFields = ReturnType<typeof fileFields>;

/** The fields of a form that take files, with what they are doing. */
export const fileFields = (spec: TypeSpec | null | undefined, changeOf: (key: string) => ChangeInput) =>
  liveFields(spec)
    .filter(({ kind }) => isFiles(kind))
    .map(({ key }) => ({ field: key, work: fieldWork(changeOf(key)) }));

/** The field for which a camera or picker is open, and since when. */
export const openCamera = (fields: FileFields) =>
  fields.flatMap(({ field, work }) => {
    const at = work.picking.now();
    return at === undefined ? [] : { field, at };
  })[0];

const unsentIn = ({ work: { unsent, left } }: FileFields[number]) => [
  ...unsent.now().map(({ file }) => file),
  ...left.now(),
];

export const hasUnsent = (fields: FileFields): boolean => fields.some((field) => unsentIn(field).length > 0);

/**
 * Keeps copies of what the server hasn't, also of what comes while the app is away: a recording ends with that. Gives the
 * function that ends this.
 */
export function keepFiles(
  fields: FileFields,
  keep: (field: string, n: number, file: LocalFile) => unknown,
): () => void {
  const known = new Set<LocalFile>();
  const stops = fields.map((one) => {
    const look = () => {
      for (const file of unsentIn(one)) {
        if (known.has(file)) continue;
        known.add(file);
        void keep(one.field, known.size, file);
      }
    };
    look();
    return one.work.unsent.listen(look);
  });
  return () => {
    for (const stop of stops) stop();
  };
}
