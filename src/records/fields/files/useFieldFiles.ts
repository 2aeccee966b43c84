import { useEffect, useEffectEvent, useState } from 'react';
import { api, isOffline, path, sessionNumber, type UploadKind, uploadFile } from '@/core/client';
import { probe } from '@/core/reads';
import { useShared } from '@/core/shared';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import type { LocalFile } from '@/platform/files/types';
import type { FieldDef } from '@/records/definitions';
import { heldFiles } from '../heldFiles';
import type { ChangeInput, FileValue, HeldFile, Unfinished } from '../types';
import { fieldWork, type UnsentFile } from './fieldWork';
import type { PickedFile } from './pickers';

/** What the inputs of photo, file and voice fields take. */
export interface FilesInputProps {
  f: FieldDef;
  value: unknown;
  onChange: ChangeInput;
  /**
   * Hears why the field can't be sent yet, and when that is over: without a file its record would be incomplete. Going
   * out of view, it tells what is left there: that comes back with the field.
   */
  onUnfinished: (why: Unfinished | undefined, left?: Unfinished) => void;
  /** Whom the form is about: the server files the upload there. */
  customer?: string | null;
}

interface Rules {
  kind: UploadKind;
  limit: number;
  /** Said without a connection. */
  offline: string;
  /** Said when more files come than there is room for. */
  full: string;
  /** A recording that isn't finished has its place already. */
  recording?: boolean;
}

export interface FieldFiles {
  held: FileValue;
  unsent: readonly UnsentFile[];
  /** There is no room for another one. */
  isFull: boolean;
  isPicking: boolean;
  isUploading: boolean;
  /** Refuses, with a word, what needs a connection. */
  whenOnline: (go: () => void) => void;
  pick: (picker: () => Promise<PickedFile[]>) => void;
  add: (files: readonly LocalFile[]) => void;
  again: (file: UnsentFile) => void;
  drop: (file: UnsentFile) => void;
  remove: (file: HeldFile) => void;
}

let last = 0;
const nextNumber = () => ++last;

const forget = (id: number) => void api.delete(path('uploads', id)).catch(() => {});

/** The files of one field: each is sent as soon as it is there, and stays in the field until it has arrived. */
export function useFieldFiles(
  { value, onChange, onUnfinished, customer }: FilesInputProps,
  { kind, limit, offline, full, recording = false }: Rules,
): FieldFiles {
  const toast = useToast();
  const [{ unsent: all, own, picking, left }] = useState(() => fieldWork(onChange));
  const unsent = useShared(all);
  const ofLastRun = useShared(left);
  const [isPicking, setPicking] = useState(false);
  const held = heldFiles(value);
  const taken = held.length + unsent.length;
  const isUploading = isPicking || unsent.some(({ error }) => error === null);

  const mark = (file: UnsentFile, error: string | null) =>
    all.set(all.now().map((one) => (one.n === file.n ? { ...one, error } : one)));
  const drop = (file: UnsentFile) => all.set(all.now().filter((one) => one.n !== file.n));

  /** False when the form has gone meanwhile. */
  const send = async (file: UnsentFile): Promise<boolean> => {
    const session = sessionNumber();
    const about = customer ?? '';
    mark(file, null);
    try {
      const { id, name, mime, url } = await uploadFile(file.file, about, kind);
      const arrived = onChange((newest: unknown) => [...heldFiles(newest), { id, name, mime, url }]);
      if (arrived) own.add(id);
      else if (sessionNumber() === session) forget(id);
      drop(file);
      return arrived;
    } catch (error) {
      mark(file, errorText(error));
      return sessionNumber() === session;
    }
  };

  const add = async (files: readonly LocalFile[]) => {
    const room = Math.max(0, limit - taken);
    if (files.length > room) toast(full, 'amber');
    const added = files.slice(0, room).map((file): UnsentFile => ({ n: nextNumber(), file, error: null }));
    all.set([...all.now(), ...added]);
    for (const file of added) if (!(await send(file))) return;
  };

  const whenOnline = (go: () => void) => {
    if (!isOffline()) return go();
    toast(offline, 'amber');
    probe();
  };

  const pick = (picker: () => Promise<PickedFile[]>) =>
    whenOnline(async () => {
      setPicking(true);
      picking.set(Date.now());
      try {
        const picked = await picker();
        void add(picked.map(({ f }) => f));
      } catch (error) {
        toast(errorText(error), 'red');
      }
      picking.set(undefined);
      setPicking(false);
    });

  const takeLeft = useEffectEvent(() => {
    if (!ofLastRun.length) return;
    left.set([]);
    void add(ofLastRun);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: whenever there are some
  useEffect(() => takeLeft(), [ofLastRun]);

  const remove = ({ id }: HeldFile) => {
    // what came with a stored record is only taken off the list: the edit may still be given up
    if (own.delete(id)) forget(id);
    onChange((newest: unknown) => {
      const rest = heldFiles(newest).filter((one) => one.id !== id);
      return rest.length ? rest : undefined;
    });
  };

  const why = unfinished(recording, unsent, isUploading);
  const tell = useEffectEvent(onUnfinished);
  useEffect(() => {
    tell(why);
    return () => tell(undefined, why);
  }, [why]);

  return {
    held,
    unsent,
    isFull: taken + Number(recording) >= limit,
    isPicking,
    isUploading,
    whenOnline,
    pick,
    add,
    again: send,
    drop,
    remove,
  };
}

function unfinished(recording: boolean, unsent: readonly UnsentFile[], isUploading: boolean) {
  if (recording) return 'recording';
  if (unsent.some(({ error }) => error !== null)) return 'failed';
  return isUploading ? 'uploading' : undefined;
}
