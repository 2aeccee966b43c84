import { type Shared, shared } from '@/core/shared';
import {
  type ChangeInput,
  type FormIssue,
  nextInput,
  UNFINISHED_FA,
  type Unfinished,
} from '@/records/fields';
import type { Around } from '../controller/surroundings';
import type { VisitForm } from '../controller/visitForm';

/** What the fields that the visit's type adds do to the visit on the form. */
export interface OwnInputs {
  /** For the visit and type that are there now: what ends after those have gone changes nothing. */
  changeOf(key: string): ChangeInput;
  /** Hears why a field can't be sent yet, and when that is over. */
  setUnfinished(key: string, why: Unfinished | undefined): void;
  unfinished: Shared<WhyUnfinished>;
}

type WhyUnfinished = Readonly<Partial<Record<string, Unfinished>>>;

/** Without a file that the rep has given it, a visit would be incomplete. */
export const unsentFiles = (unfinished: WhyUnfinished): FormIssue[] =>
  Object.keys(unfinished)
    .filter((key) => unfinished[key] === 'failed')
    .map((key) => ({ key, text: UNFINISHED_FA.failed }));

export function ownInputs(form: VisitForm, around: Around): OwnInputs {
  const unfinished = shared<WhyUnfinished>({});
  let release: (() => void) | undefined;
  return {
    unfinished,
    changeOf(key) {
      const { stay, s: begun } = form.now();
      return (next: unknown) => {
        const { s } = form.now();
        if (!form.isHere(stay) || s.typeCode !== begun.typeCode) return false;
        form.dispatch({ type: 'own', key, v: nextInput(s.own[key], next) });
        around().touchOwn([key]);
        return true;
      };
    },
    setUnfinished(key, why) {
      const { [key]: before, ...others } = unfinished.now();
      if (before === why) return;
      unfinished.set(why ? { ...others, [key]: why } : others);
      // what is recorded or sent in a field belongs to this visit, which must stay and wait for it
      const isBusy = Object.values(unfinished.now()).some((one) => one !== 'failed');
      if (isBusy) release ??= form.hold();
      else {
        release?.();
        release = undefined;
      }
    },
  };
}
