import { useState } from 'react';
import { ApiError, api } from '@/core/client';
import { type DoneReply, useCertain } from '@/core/done';
import { useAction } from '@/core/reads';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import { canonSpec } from '../spec/changes';
import type { DraftSpec } from '../spec/DraftSpec';
import type { Catalogue } from '../spec/steps';
import type { TypeDetail } from '../TypeDetail';
import { typePath } from '../typePath';
import type { SentTypeDetail } from '../whole';
import { type Discarded, discardDraft } from './discardDraft';
import { type DraftState, followType, openDraft } from './draftState';

export type Work = 'save' | 'discard' | 'retire' | 'restore';

interface Handlers {
  /** The type is to be opened anew; a notice says why its changes are lost. */
  reload: (notice?: string) => void;
  /** It went with its draft. */
  gone: () => void;
  markSent: () => void;
}

/** What is done with a type on the server, one thing at a time. */
export function useTypeWork(
  one: TypeDetail,
  catalogue: Catalogue,
  state: DraftState,
  { reload, gone, markSent }: Handlers,
) {
  const toast = useToast();
  const { code, status } = one.type;
  const certain = useCertain<SentTypeDetail>(typePath(code));
  /** It stands for the draft that it was about. */
  const [failure, setFailure] = useState<{ text: string; spec: DraftSpec; loaded: DraftSpec }>();
  const isUnpublished = status === 'draft';

  const save = () => {
    markSent();
    const { spec } = state;
    const sent = canonSpec(spec, catalogue);
    return certain({
      change: (now) => {
        const { rev } = now ? followType(state, now, { catalogue, sent, isHeld: true }) : state;
        return api.put<DoneReply>(typePath(code), { spec, rev });
      },
      isMade: (now) => !!now.draft && openDraft(now, catalogue)?.base === sent,
    });
  };

  const discard = () =>
    certain<Discarded>({
      change: () => discardDraft(one),
      isMade: (now) => !now.draft,
      takesAway: true,
    });

  const setStatus = (work: 'retire' | 'restore') =>
    certain({
      change: () => api.post<DoneReply>(typePath(code, work)),
      isMade: (now) => (now.type.status === 'retired') === (work === 'retire'),
    });

  const action = useAction<Discarded, Work>(
    (work) => (work === 'save' ? save() : work === 'discard' ? discard() : setStatus(work)),
    {
      onSuccess: ({ message, isGone = isUnpublished }, work) => {
        toast(message);
        if (work === 'discard' && isGone) gone();
        else reload();
      },
    },
  );

  const fail = (error: unknown) => {
    const text = errorText(error);
    toast(text, 'red');
    if (error instanceof ApiError && error.status === 409) reload(text);
    else setFailure({ text, spec: state.spec, loaded: state.loaded });
  };

  return {
    /** What runs now. */
    work: action.isPending ? action.variables : undefined,
    error: failure?.spec === state.spec && failure.loaded === state.loaded ? failure.text : undefined,
    start: (work: Work) => {
      if (!action.isPending) action.mutate(work, { onError: fail });
    },
  };
}
