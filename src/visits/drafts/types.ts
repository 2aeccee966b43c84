import type { ModeTag } from '@/core/client';
import type { VisitFormState } from '@/visits/state';

/** A visit on the phone: being recorded, or waiting to be sent. */
export interface DraftEntry extends ModeTag {
  id: string;
  /** Of a draft its last save, else when it was queued. */
  at: number;
  /** When, by the server's clock: the phone's may be put right meanwhile. None before the server has told the time. */
  serverAt?: number;
  state: DraftState;
  s: VisitFormState;
  /** It has gone out and no answer of the server came: it may be stored, so it goes out again as it is. */
  asked?: true;
  /** Why it was refused, or what on the phone keeps it from going out; a draft that the rep corrects keeps it. */
  error?: string;
  code?: string;
}

export type DraftState = 'draft' | 'queued' | 'sending' | 'refused';

/** Every visit of one user that is on the phone. */
export interface DraftsBook {
  v: 2;
  /** The draft that the form shows when it opens. */
  current: string | null;
  /** The last stored comes last. */
  entries: readonly DraftEntry[];
}
