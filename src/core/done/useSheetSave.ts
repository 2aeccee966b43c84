import { useState } from 'react';
import { useAction } from '@/core/reads';
import { type Opening, useOpening } from '@/core/sheets';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import type { DoneReply } from './DoneReply';

interface SheetSave<Body> {
  /** Answers null when nothing was sent. */
  change: (body: Body) => Promise<DoneReply | null>;
  invalidate: readonly string[];
  /** It changes what the page shows (see `useAction`). Who adds something hears at once that it is made. */
  isForm?: boolean;
  /** What the body is about, for a refusal that comes late. */
  nameOf: (body: Body) => string;
  open: boolean;
  onClose: () => void;
}

/**
 * Saves a sheet's form and closes the sheet, but no later opening. A refusal stands in the sheet from which it came; once
 * that is closed, it is a toast that says what it is about.
 */
export function useSheetSave<Body>({ change, invalidate, isForm, nameOf, open, onClose }: SheetSave<Body>) {
  const toast = useToast();
  const opening: Opening = useOpening(open);
  const [failure, setFailure] = useState<string>();
  const save = useAction(change, {
    invalidate,
    refreshWhenUnsure: true,
    isForm,
    onSuccess: (reply) => {
      if (!reply) return;
      toast(reply.message);
      if (opening.isOpen()) onClose();
    },
  });
  return {
    failure,
    isPending: save.isPending,
    send: (body: Body) => {
      setFailure(undefined);
      save.mutate(body, {
        onError: (error) => {
          if (opening.isOpen()) setFailure(errorText(error));
          else toast(`${nameOf(body)}: ${errorText(error)}`, 'red');
        },
      });
    },
  };
}
