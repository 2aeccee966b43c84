import type { StoredUpload } from '@/core/client';
import type { RecordType } from '@/records/definitions/types';
import type { Company } from '../../company/company';
import type { Person } from '../../company/people/people';
import { Refusal } from '../../ground/calls';

/** These uploads of a person. One that the server doesn't know would be missing from the record for good. */
export function ownFiles({ files }: Company, person: Person, ids: number[]): StoredUpload[] {
  return ids.map((id) => {
    const file = files.get(id);
    if (file?.personId !== person.id)
      throw new Refusal(422, 'یکی از فایل‌ها روی سرور نیست؛ آن را دوباره بفرستید.');
    return file.about;
  });
}

/** The uploads in a type's photo, file and voice fields. */
export const uploadsIn = (type: RecordType | undefined, values: Record<string, unknown>): number[] =>
  (type?.spec.fields ?? [])
    .filter(({ kind }) => ['photo', 'file', 'voice'].includes(kind))
    .flatMap(({ key }) => (values[key] as number[] | null | undefined) ?? []);

/** A recorded visit carries them from now on. */
export function keepFiles({ files }: Company, ids: number[]): void {
  for (const id of ids) {
    const file = files.get(id);
    if (file) file.inUse = true;
  }
}
