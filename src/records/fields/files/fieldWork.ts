import { type Shared, shared } from '@/core/shared';
import type { LocalFile } from '@/platform/files/types';
import type { ChangeInput } from '../types';

/** A file that isn't on the server: on its way there, or stopped by an error. */
export interface UnsentFile {
  n: number;
  file: LocalFile;
  error: string | null;
}

/** What a file field has beside its value. */
export interface FieldWork {
  unsent: Shared<readonly UnsentFile[]>;
  /** Uploads that nothing but this form holds: those may be deleted with their place in it. */
  own: Set<number>;
  /** Since when a camera or picker is in front, in ms. */
  picking: Shared<number | undefined>;
  /** Files of an earlier run of the app: the field sends them as soon as it is drawn. */
  left: Shared<readonly LocalFile[]>;
}

/**
 * By the function with which a form takes the field's value: what isn't sent yet is there again when the field comes
 * back into view, such as with its sheet.
 */
const works = new WeakMap<ChangeInput, FieldWork>();

export function fieldWork(form: ChangeInput): FieldWork {
  const known = works.get(form) ?? {
    unsent: shared<readonly UnsentFile[]>([]),
    own: new Set<number>(),
    picking: shared<number | undefined>(undefined),
    left: shared<readonly LocalFile[]>([]),
  };
  works.set(form, known);
  return known;
}

/** Gives a field a file of an earlier run of the app. */
export function giveFile(form: ChangeInput, file: LocalFile): void {
  const { left } = fieldWork(form);
  left.set([...left.now(), file]);
}
