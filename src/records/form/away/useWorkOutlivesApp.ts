import type { TypeSpec } from '@/records/definitions';
import type { Inputs } from '@/records/fields';
import { giveFile } from '@/records/fields/files';
import { useTypedOutlivesApp } from '@/services/away';
import type { FieldInputs } from '../useFieldInputs';
import { fileFields, hasUnsent, keepFiles, openCamera } from './fileFields';

interface Work<More> {
  /** The work and the record, such as "hold-17". */
  name: string;
  /** The record is there, and takes this work. */
  isReady: boolean;
  isChanged: boolean;
  spec: TypeSpec | null | undefined;
  inputs: FieldInputs;
  /** What is typed beside the fields, as plain values. */
  more?: More;
  /** Gets that again, and whether there are files that a field has to send. */
  putBack?: (more: More, hasFiles: boolean) => void;
}

interface Typed<More> {
  /** The inputs that were changed; null for one that was emptied. */
  changes: Inputs;
  /** What stood there before; null for nothing. */
  known: Inputs;
  more?: More;
}

/** What is typed and taken for a stored record outlives the app (see `useTypedOutlivesApp`), fields and files included. */
export function useWorkOutlivesApp<More>({ spec, inputs, more, putBack, ...work }: Work<More>): void {
  useTypedOutlivesApp<Typed<More>>({
    ...work,
    goesUnder: true,
    typed() {
      const touchedIn = (all: Inputs) =>
        Object.fromEntries([...inputs.touched].map((key) => [key, all[key] ?? null]));
      return { changes: touchedIn(inputs.raw), known: touchedIn(inputs.known), more };
    },
    putBack({ changes, known, more: left }, files) {
      // what the user has typed while the phone was still reading stays
      const untouched = Object.entries(changes).filter(([key]) => !inputs.touched.has(key));
      for (const [key, input] of untouched) inputs.changeOf(key)(input ?? undefined);
      // somebody may have changed the same since
      inputs.setKnown(Object.fromEntries(untouched.map(([key]) => [key, known[key] ?? undefined])));
      for (const { field, file } of files) giveFile(inputs.changeOf(field), file);
      if (left !== undefined) putBack?.(left, files.length > 0);
    },
    files() {
      const fields = fileFields(spec, inputs.changeOf);
      return {
        camera: openCamera(fields),
        hasUnsent: hasUnsent(fields),
        keep: (each) => keepFiles(fields, each),
      };
    },
  });
}
