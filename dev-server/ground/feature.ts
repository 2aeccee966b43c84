import type { Company } from '../company/company';
import type { Call } from './calls';

export interface Ground {
  call: Call;
  company: Company;
  /**
   * Offers to take a change back: the number goes into the answer as `undo`, the message is the undo's answer. What the
   * call has told people by then is taken back too.
   */
  undoable: (message: string, takeBack: () => void) => number;
}

/** Answers the calls of one feature folder of the app. */
export type Feature = (ground: Ground) => void;
