import { useEffect, useEffectEvent, useState } from 'react';
import { useToast } from '@/core/toast';
import type { TypeSpec } from '@/records/definitions';
import type { Inputs } from '@/records/fields';
import { giveFile } from '@/records/fields/files';
import { useUser } from '@/services/session';
import { newEntryId } from '../outbox/book';
import { endWork, findWork, keepWork, keepWorkFile } from '../outbox/leftWork';
import type { FieldInputs } from '../useFieldInputs';
import { fileFields, hasUnsent, keepFiles, openCamera } from './fileFields';
import { useWhileAway } from './useWhileAway';

const BACK = 'آنچه پیش‌تر وارد کرده و ثبت نکرده بودید برگشت؛ آن را ببینید و ثبت کنید.';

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

/**
 * What is typed and taken for a stored record is kept for as long as the app is away. If the phone ends the app, it is
 * there again when the same user comes back to that work; nothing is sent by itself.
 */
export function useWorkOutlivesApp<More>(now: Work<More>): void {
  const { name, isReady, isChanged } = now;
  const { id: user } = useUser();
  const toast = useToast();
  const [back, setBack] = useState<{ hasFiles: boolean }>();

  const takeBack = useWhileAway(() => {
    const { spec, inputs, more } = now;
    const fields = fileFields(spec, inputs.changeOf);
    const camera = openCamera(fields);
    if (!isReady || !(isChanged || camera || hasUnsent(fields))) return undefined;
    const id = newEntryId();
    const touchedIn = (all: Inputs) =>
      Object.fromEntries([...inputs.touched].map((key) => [key, all[key] ?? null]));
    const work = { changes: touchedIn(inputs.raw), known: touchedIn(inputs.known), more, camera };
    const isKept = keepWork({ id, user, name, ...work });
    const stop = keepFiles(fields, (field, n, file) => keepWorkFile(id, field, n, file));
    return isKept.then(() => () => {
      stop();
      return endWork(id);
    });
  });

  const saved = useEffectEvent(takeBack);
  useEffect(() => {
    // the server's answer may come while the app is away
    if (!isChanged) saved();
  }, [isChanged]);

  /** What the user has typed while the phone was still reading stays. */
  const isTyped = useEffectEvent((key: string) => now.inputs.touched.has(key));
  const bringBack = useEffectEvent(async () => {
    const { inputs, putBack } = now;
    const found = await findWork(user, name);
    if (!found || !inputs.isOpen() || !found.take()) return;
    const { changes, known = {}, more } = found.work;
    const untouched = Object.entries(changes).filter(([key]) => !isTyped(key));
    for (const [key, input] of untouched) inputs.changeOf(key)(input ?? undefined);
    // somebody may have changed the same since
    inputs.setKnown(Object.fromEntries(untouched.map(([key]) => [key, known[key] ?? undefined])));
    for (const { field, file } of found.files) giveFile(inputs.changeOf(field), file);
    if (more !== undefined) putBack?.(more as More, found.files.length > 0);
    setBack({ hasFiles: found.files.length > 0 });
  });
  // a picker may have been open, and nothing else done; or the server had it all, and only its answer was missing
  const tellBack = useEffectEvent(({ hasFiles }: { hasFiles: boolean }) => {
    if (hasFiles || isChanged) toast(BACK, 'amber');
  });
  useEffect(() => {
    if (back) tellBack(back);
  }, [back]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each work's own
  useEffect(() => {
    if (isReady) void bringBack();
  }, [isReady, name]);
}
