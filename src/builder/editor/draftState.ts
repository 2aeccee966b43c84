import { canonSpec, isDirty } from '../spec/changes';
import { type DraftSpec, wholeSpec } from '../spec/DraftSpec';
import type { Catalogue } from '../spec/steps';
import type { TypeDetail } from '../TypeDetail';

/** A type while it is edited. */
export interface DraftState {
  /** The stored state that the draft was made from, as a text, and its revision. */
  base: string;
  rev: TypeDetail['rev'];
  loaded: DraftSpec;
  spec: DraftSpec;
}

type Stored = Pick<TypeDetail, 'can_edit' | 'draft' | 'spec' | 'rev'>;

/** Who edits goes on with the saved draft, who reads sees what is in use. */
const storedSpec = ({ can_edit, draft, spec }: Stored) => (can_edit ? (draft ?? spec) : (spec ?? draft));

/** Nothing when the type has no definition at all. */
export function openDraft(one: Stored, catalogue: Catalogue): DraftState | undefined {
  const stored = storedSpec(one);
  if (!stored) return undefined;
  const spec = wholeSpec(stored);
  return { base: canonSpec(spec, catalogue), rev: one.rev, loaded: spec, spec };
}

interface Now {
  catalogue: Catalogue;
  /** What the last save sent, as a text: its answer may have been lost. */
  sent: string | undefined;
  /** A sheet works on a copy of a part of the draft. */
  isHeld: boolean;
}

/**
 * What a new answer of the server makes of the draft. Somebody else's work is never written over: a changed draft keeps
 * the revision that it was made from, so that the server refuses it.
 */
export function followType(state: DraftState, one: Stored, { catalogue, sent, isHeld }: Now): DraftState {
  if (one.rev === state.rev) return state;
  const opened = openDraft(one, catalogue);
  if (!opened) return state;
  if (opened.base === state.base) return { ...state, rev: one.rev };
  // saved after all: what was changed since then is still to be saved
  if (opened.base === sent) return { ...opened, spec: state.spec };
  return isHeld || isDirty(state.spec, state.loaded, catalogue) ? state : opened;
}
