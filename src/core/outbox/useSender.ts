import { useEffect, useEffectEvent } from 'react';
import type { Outbox, Told } from './outbox';
import { useChances } from './useChances';

const EVERY_MS = 20_000;

/** An outbox's worker: sends whenever that may succeed, and every 20 s while something waits. */
export function useSender<Entry, Reply>(
  outbox: Outbox<Entry, Reply>,
  user: string,
  told: Told<Entry, Reply>,
  isWaiting: boolean,
): void {
  const send = useEffectEvent((force: boolean) => void outbox.run(user, told, force));
  const sent = useEffectEvent(told.sent);
  const refused = useEffectEvent(told.refused);
  useEffect(
    () =>
      outbox.serve({
        run: (force) => send(force),
        told: { sent: (...what) => sent(...what), refused: (...what) => refused(...what) },
      }),
    [outbox],
  );
  useChances(() => send(false), isWaiting && EVERY_MS);
}
