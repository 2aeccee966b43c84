import { useState } from 'react';
import { useDelayed } from '@/core/data';
import type { DoneReply } from '@/core/done';
import { markStale, useAction } from '@/core/reads';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import { type ToldPassword, toldPassword } from './toldPassword';

/** Its sheet doesn't close before the answer is there, so this is also the longest that it stays. */
export const PASSWORD_MS = 30_000;

/** The same for a change after which the app may have to look whether it was made: `useSafeRetry` takes 10 s for that. */
export const LOOK_AFTER_MS = PASSWORD_MS - 10_000;

/** Who taps while he waits may hit what closes the sheet just as the password appears: so long nothing does. */
const SEEN_MS = 800;

/** The account is there, but the answer that told its password was lost. */
const UNSEEN = 'رمز ساخته‌شده دیده نشد؛ با «بازنشانی رمز» رمز دیگری بسازید.';

interface NewPassword<Body> {
  /** Within `PASSWORD_MS`; answers null when nothing was sent. */
  change: (body: Body) => Promise<DoneReply | null>;
  /** What the change makes stale. */
  stale?: readonly string[];
  /** It is made. */
  onDone?: () => void;
  onClose: () => void;
}

/**
 * For changes that make a password: without a typed one, the server thinks of one. The answer holds its only copy, while
 * the old one is already dead. So the sheet stays until the answer has come, and shows it at once.
 */
export function useNewPassword<Body extends { password: string }>({
  change,
  stale = [],
  onDone,
  onClose,
}: NewPassword<Body>) {
  const toast = useToast();
  const [shown, setShown] = useState<ToldPassword>();
  const [failure, setFailure] = useState<string>();
  const isSeen = useDelayed(shown, SEEN_MS) === shown;
  const save = useAction(change, {
    onSuccess: (reply, { password }) => {
      if (!reply) return;
      void markStale(stale);
      onDone?.();
      const told = toldPassword(reply.message);
      if (told) {
        setShown(told);
        return;
      }
      if (password) toast(reply.message);
      else toast([reply.message, UNSEEN].filter(Boolean).join(' '), 'amber');
      onClose();
    },
  });
  return {
    /** The message with the password. */
    shown,
    /** It has been there long enough to be seen. */
    isSeen,
    failure,
    isPending: save.isPending,
    send: (body: Body) => {
      setFailure(undefined);
      save.mutate(body, {
        onError: (error) => {
          void markStale(stale);
          setFailure(errorText(error));
        },
      });
    },
    /** For every way to close the sheet: none is open before the password was seen. */
    close: () => {
      if (!save.isPending && (isSeen || !shown)) onClose();
    },
    forget: () => setShown(undefined),
  };
}
