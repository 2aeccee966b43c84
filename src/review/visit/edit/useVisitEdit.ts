import { useState } from 'react';
import { ApiError, api, path } from '@/core/client';
import { useCertain } from '@/core/done';
import { changedFields, useNewest } from '@/core/newest';
import { readNewest, useAction } from '@/core/reads';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import { rawValues } from '@/records/fields';
import { useWorkOutlivesApp } from '@/records/form';
import { ELSEWHERE } from '@/review/elsewhere';
import type { Visit, VisitEditBody } from '@/review/VisitDetail';
import type { SentVisitDetail } from '@/review/wholeVisit';
import { checkinError } from '@/visits/form';
import { storedValues } from '../own/ownSpec';
import { useOwnEdit } from '../own/useOwnEdit';
import { EDIT_PATHS } from '../paths';
import { editBody, editOf, isCorrected, typedCheckin, type VisitEdit } from './editBody';
import { rebased } from './rebased';
import { type Singles, singleNames, singlesOf } from './singles';

const WANTS_REASON = ['reason_late', 'reason_far'];

/** The corrections of one visit, from the moment when the sheet opens. */
export function useVisitEdit(newest: Visit, onClose: () => void) {
  'use no memo'; // reads the clock
  const toast = useToast();
  // the page goes on being read: changes are told from what the rep began with
  const [v] = useState(newest);
  const [start] = useState(() => editOf(v));
  const [edit, setEdit] = useState(start);
  /** What stood where corrections were begun before the phone had ended the app. */
  const [known, setKnown] = useState<Partial<Singles>>();
  /** What went out last, and the sheet as it was then: the server may hold it, though no answer came. */
  const [posted, setPosted] = useState<{ edit: VisitEdit; body: VisitEditBody }>();
  const own = useOwnEdit(v);
  /** The server's words when it wants to know why. */
  const [asked, setAsked] = useState<string>();
  const [reason, setReason] = useState('');

  const why = reason.trim();
  const visit = path('visits', v.id);
  const lay = useNewest(singlesOf(v, start), singleNames(edit), undefined, ELSEWHERE);
  const bodyFor = (now: Visit): VisitEditBody => {
    const newest = editOf(now);
    lay(changedFields(singlesOf(v, start), singlesOf(v, edit)), singlesOf(now, newest), known);
    const values = own.valuesFor(now);
    return {
      ...editBody(newest, rebased(start, edit, newest)),
      ...(values && { values }),
      ...(why && { reason: why }),
    };
  };
  const certain = useCertain<SentVisitDetail>(visit);
  const save = useAction(
    async (make: typeof bodyFor) => {
      const { v: now } = await readNewest<SentVisitDetail>(visit);
      const body = make(now);
      setPosted({ edit, body });
      return certain({
        change: () => api.patch<{ message: string }>(visit, body),
        isMade: (answer) => isCorrected(answer.v, body),
      });
    },
    {
      invalidate: EDIT_PATHS,
      isForm: true,
      refreshWhenUnsure: true,
      onSuccess: ({ message }) => {
        toast(message);
        if (own.isOpen()) onClose();
      },
    },
  );
  const send = () =>
    save.mutate(bodyFor, {
      onError: (error, _, mayBeMade) => {
        const wantsReason = error instanceof ApiError && WANTS_REASON.includes(error.code ?? '');
        if (wantsReason && own.isOpen()) setAsked(error.message);
        else toast(errorText(error, mayBeMade), 'red');
      },
    });

  const timeError = checkinError(typedCheckin(edit));
  const isChanged =
    Object.keys(editBody(start, edit)).length > 0 ||
    own.isChanged ||
    own.isHeld ||
    !!own.unfinished ||
    !!timeError;
  useWorkOutlivesApp({
    name: `visit-${v.id}`,
    isReady: own.isReady,
    isChanged,
    spec: own.spec,
    inputs: own.inputs,
    more: { start, edit, reason, posted },
    putBack({ posted: sent, ...more }) {
      const hasArrived = !!sent && isCorrected(v, sent.body);
      const begun = hasArrived ? sent.edit : more.start;
      // what was typed since stands above it
      setEdit((now) => rebased(start, now, rebased(begun, more.edit, start)));
      setReason((now) => now || more.reason);
      setKnown(changedFields(singlesOf(v, more.edit), singlesOf(v, begun)));
      if (hasArrived && sent.body.values) own.inputs.setKnown(rawValues(own.spec, storedValues(v)));
    },
  });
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
    isChanged,
    mayNotSave: !!timeError || !!own.unfinished || own.isHeld || (asked !== undefined && !why),
  };
}
