import { useState } from 'react';
import { useToast } from '@/core/toast';
import { useTypedOutlivesApp } from '@/services/away';
import type { SpecChange } from '../parts';
import { canonSpec, isDirty } from '../spec/changes';
import { withoutGoneFields } from '../spec/references';
import type { TypeCatalogue } from '../TypeCatalogue';
import type { TypeDetail } from '../TypeDetail';
import { type DraftState, followType } from './draftState';

/** Holds the draft: it lives as long as the editor, and follows what the server tells of the type meanwhile. */
export function useTypeDraft({ catalogue }: TypeCatalogue, one: TypeDetail, start: DraftState) {
  const toast = useToast();
  const [held, setHeld] = useState(start);
  const [sent, setSent] = useState<string>();
  const [holds, setHolds] = useState(0);

  const state = followType(held, one, { catalogue, sent, isHeld: holds > 0 });
  if (state !== held) setHeld(state);
  const isChanged = isDirty(state.spec, state.loaded, catalogue);

  useTypedOutlivesApp({
    name: `type-${one.type.code}`,
    isReady: one.can_edit,
    isChanged,
    typed: () => ({ state, sent }),
    putBack(left) {
      const now = followType(left.state, one, { catalogue, sent: left.sent, isHeld: true });
      // the server would refuse it, and whatever is typed on with it
      if (now.rev !== one.rev) {
        toast('همکاری این نوع را در این میان تغییر داده است؛ آنچه ذخیره نکرده بودید برنگشت.', 'amber');
        return;
      }
      setHeld(left.state);
      setSent(left.sent);
    },
  });

  return {
    state,
    isChanged,
    change: (change: SpecChange) =>
      setHeld((before) => ({
        ...before,
        spec: withoutGoneFields(change(before.spec), catalogue, before.loaded),
      })),
    /** As long as a sheet edits a part, the draft doesn't begin anew. */
    hold: () => {
      setHolds((count) => count + 1);
      return () => setHolds((count) => count - 1);
    },
    /** Remembers what goes to the server: its answer may be lost. */
    markSent: () => setSent(canonSpec(state.spec, catalogue)),
  };
}
