import { useEffect } from 'react';
import { api, currentMode, isUnknownPath, sessionNumber } from '@/core/client';
import { kept, textStore } from '@/core/files';
import { useChances } from '@/core/outbox';
import { type Meta, readAnew, useMeta } from '@/core/reads';
import { fromMeta, needsRefresh, parseKept, typesMissing, withTypes } from './clean';
import type { Defs } from './types';

export const DEFS_KEY = 'defs-v1';

/** One for everybody who uses this phone. A file that can't be used is no loss: the server has it all. */
const defs = kept<Defs | null>(textStore('offline/'), DEFS_KEY, {
  empty: null,
  parse: (text) => parseKept(text) ?? null,
});

/** Reads what the phone has kept. */
export const readDefs = defs.ready;

async function fetchDefs(meta: Meta): Promise<Defs | undefined> {
  const lists = fromMeta(meta);
  if (!lists) return undefined;
  try {
    return withTypes(lists, await api.get('/types'));
  } catch (error) {
    // a server without record types still has lists; but a gateway's page takes no types away
    const isWithout = isUnknownPath(error) && (error.status === 404 || !defs.now()?.types.length);
    return isWithout ? lists : undefined;
  }
}

/** The answers of `/meta` whose definitions are on the phone: each session begins with a new one. */
const handled = new WeakSet<Meta>();

/** What is being fetched now: for which session, mode and version. */
let running: { mark: string; done: Promise<void> } | undefined;

const markOf = ({ defs_version }: Meta) => `${sessionNumber()} ${currentMode()} ${defs_version}`;

async function replaceDefs(meta: Meta, mark: string) {
  const fetched = await fetchDefs(meta);
  // another account, or another mode, may be given others
  if (!fetched || markOf(meta) !== mark) return;
  handled.add(meta);
  void defs.change(() => fetched);
}

async function refresh(meta: Meta, force = false): Promise<void> {
  await defs.ready();
  const held = defs.now() ?? undefined;
  const isNews = !handled.has(meta) || needsRefresh(held, meta.defs_version) || typesMissing(held);
  if (!force && !isNews) return;
  const mark = markOf(meta);
  if (running?.mark === mark) return running.done;
  const own = { mark, done: replaceDefs(meta, mark) };
  running = own;
  await own.done;
  if (running === own) running = undefined;
}

/** Fetches the definitions anew: a record was refused because its type has changed, or the user asks for it. */
export async function refetchDefs(): Promise<void> {
  const meta = await readAnew<Meta>('/meta');
  if (meta) await refresh(meta, true);
}

/**
 * The company's record types and lists, fetched when the phone has none: for who can wait for them. Nothing while the
 * server hasn't said whether it has types.
 */
export async function defsNow(): Promise<Defs | undefined> {
  if (!defs.now()) await refetchDefs();
  return defs.now() ?? undefined;
}

/** The company's record types and lists; nothing until the phone has read its copy, or the server has answered. */
export function useDefs(): Defs | undefined {
  const { data: meta } = useMeta();
  useEffect(() => {
    if (meta) void refresh(meta);
    else void defs.ready();
  }, [meta]);
  return defs.useNow() ?? undefined;
}

/** Keeps the definitions up to date while no screen reads them. */
export function KeepDefs() {
  const { data: meta } = useMeta();
  useDefs();
  useChances(() => void (meta && refresh(meta)));
  return null;
}
