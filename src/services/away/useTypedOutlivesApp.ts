import { useEffect, useEffectEvent, useState } from 'react';
import { useOpening } from '@/core/sheets';
import { useToast } from '@/core/toast';
import type { LocalFile } from '@/platform/files/types';
import { useUser } from '@/services/session';
import { type FoundFile, type LeftForm, newEntryId } from './leftFiles';
import { endWork, findWork, keepWork, keepWorkFile } from './leftWork';
import { inFront, useWhileAway } from './useWhileAway';

const BACK = 'آنچه پیش‌تر وارد کرده و ثبت نکرده بودید برگشت؛ آن را ببینید و ثبت کنید.';

/** What a form holds beside plain values. */
interface Files extends Pick<LeftForm, 'camera'> {
  /** The server hasn't got all of them. */
  hasUnsent: boolean;
  /** Gives each of those, also what comes while the app is away, until the function that it gives ends this. */
  keep: (each: (field: string, n: number, file: LocalFile) => unknown) => () => void;
}

interface Work<Typed> {
  /** The work and its subject, such as "hold-17". */
  name: string;
  /** The subject is there, and takes this work. */
  isReady?: boolean;
  /** Something typed would be lost. */
  isChanged: boolean;
  /** That as plain values, with all that is needed to lay it over what others change meanwhile. */
  typed: () => Typed;
  /** Gets it again. The server may have it by then, though its answer never came. */
  putBack: (typed: Typed, files: readonly FoundFile[]) => void;
  /**
   * `putBack` leaves what was typed while the phone was still reading. Without this, what was kept then waits for the next
   * opening.
   */
  goesUnder?: boolean;
  files?: () => Files;
}

/**
 * What is typed is kept for as long as the app is away. If the phone ends the app, it is there again when the same user
 * comes back to that work; nothing is sent by itself.
 */
export function useTypedOutlivesApp<Typed>(now: Work<Typed>): void {
  const { name, isReady = true, isChanged, goesUnder = false } = now;
  const { id: user } = useUser();
  const toast = useToast();
  const { isOpen } = useOpening(isReady);
  const [back, setBack] = useState<{ hasFiles: boolean }>();

  const takeBack = useWhileAway(() => {
    const files = now.files?.();
    if (!isReady || !(isChanged || files?.camera || files?.hasUnsent)) return undefined;
    const id = newEntryId();
    const isKept = keepWork({ id, user, name, typed: now.typed(), camera: files?.camera });
    const stop = files?.keep((field, n, file) => keepWorkFile(id, field, n, file));
    return isKept.then(() => () => {
      stop?.();
      return endWork(id);
    });
  });

  const saved = useEffectEvent(takeBack);
  useEffect(() => {
    // the server's answer may come while the app is away
    if (!isChanged) saved();
  }, [isChanged]);

  const putBack = useEffectEvent((typed: unknown, files: FoundFile[]) => now.putBack(typed as Typed, files));
  const isInTheWay = useEffectEvent(() => isChanged && !goesUnder);
  const bringBack = useEffectEvent(async () => {
    const found = await findWork(user, name);
    if (!found) return;
    // the page may have come while the app is away, and the phone may end that again
    await inFront();
    if (!isOpen() || isInTheWay() || !found.take()) return;
    putBack(found.work.typed, found.files);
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
