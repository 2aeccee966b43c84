import { useState } from 'react';
import { ApiError, api, path } from '@/core/client';
import { useAction } from '@/core/reads';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import type { Visit, VisitEditBody } from '@/review/VisitDetail';
import { checkinError } from '@/visits/form';
import { useOwnEdit } from '../own/useOwnEdit';
import { EDIT_PATHS } from '../paths';
import { editBody, editOf, typedCheckin, type VisitEdit } from './editBody';

const WANTS_REASON = ['reason_late', 'reason_far'];

/** The corrections of one visit, from the moment when the sheet opens. */
export function useVisitEdit(newest: Visit, onClose: () => void) {
  'use no memo'; // reads the clock
  const toast = useToast();
  // the page goes on being read: changes are told from what the rep began with
  const [v] = useState(newest);
  const [start] = useState(() => editOf(v));
  const [edit, setEdit] = useState(start);
  const own = useOwnEdit(v);
  /** The server's words when it wants to know why. */
  const [asked, setAsked] = useState<string>();
  const [reason, setReason] = useState('');

  const fields = editBody(start, edit);
  const why = reason.trim();
  const save = useAction(
    (body: VisitEditBody) => api.patch<{ message: string }>(path('visits', v.id), body),
    {
      invalidate: EDIT_PATHS,
      refreshWhenUnsure: true,
      onSuccess: ({ message }) => {
        toast(message);
        if (own.isOpen()) onClose();
      },
    },
  );
  const send = () =>
    save.mutate(
      { ...fields, ...(own.values && { values: own.values }), ...(why && { reason: why }) },
      {
        onError: (error) => {
          const wantsReason = error instanceof ApiError && WANTS_REASON.includes(error.code ?? '');
          if (wantsReason && own.isOpen()) setAsked(error.message);
          else toast(errorText(error), 'red');
        },
      },
    );

  const timeError = checkinError(typedCheckin(edit));
  return {
    v,
    start,
    edit,
    set: (part: Partial<VisitEdit>) => setEdit((before) => ({ ...before, ...part })),
    own,
    timeError,
    asked,
    reason,
    setReason,
    send,
    isSaving: save.isPending,
    isChanged:
      Object.keys(fields).length > 0 || !!own.values || own.isHeld || !!own.unfinished || !!timeError,
    mayNotSave: !!timeError || !!own.unfinished || own.isHeld || (asked !== undefined && !why),
  };
}
