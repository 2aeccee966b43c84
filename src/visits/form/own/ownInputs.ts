import { type Shared, shared } from '@/core/shared';
import {
  type ChangeInput,
  type FormIssue,
  nextInput,
  UNFINISHED_FA,
  type Unfinished,
} from '@/records/fields';
import { ownInputsOf } from '@/visits/sending';
import type { Around } from '../controller/surroundings';
import type { VisitForm } from '../controller/visitForm';
import { type OwnFiles, ownFiles } from './ownFiles';

/** What the fields that the visit's type adds do to the visit on the form. */
export interface OwnInputs {
  /** For the visit and type that are there now: what ends after those have gone changes nothing. */
  changeOf(key: string): ChangeInput;
  /** Hears why a field can't be sent yet, and when that is over. */
  setUnfinished(key: string, why: Unfinished | undefined): void;
  unfinished: Shared<WhyUnfinished>;
  /** Gives the fields the files that an earlier run of the app didn't send. */
  handIn(): void;
}

/** The fields of one visit and type, from when those come onto the form until they go. */
interface Fields {
  stay: number;
  typeCode: string | null;
  /** The same functions all the time: by them a field finds what it was sending. */
  changes: Map<string, ChangeInput>;
  files: OwnFiles;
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
  let fields: Fields | undefined;

  const fieldsNow = (): Fields => {
    const { stay, s } = form.now();
    if (fields?.stay !== stay || fields.typeCode !== s.typeCode)
      fields = { stay, typeCode: s.typeCode, changes: new Map(), files: ownFiles(form) };
    return fields;
  };
  const changeOf = (key: string): ChangeInput => {
    const { stay, typeCode, changes, files } = fieldsNow();
    const known = changes.get(key);
    if (known) return known;
    const change = (next: unknown) => {
      const { s } = form.now();
      if (!form.isHere(stay) || s.typeCode !== typeCode) return false;
      const { type, touchOwn } = around();
      const before = ownInputsOf(type, s.own);
      const input = nextInput(before[key], next);
      // an emptied field stays empty: without an input its default would come back
      const isEmptied = input === undefined && Object.hasOwn(ownInputsOf(type, {}), key);
      form.dispatch({ type: 'own', key, v: isEmptied ? null : input });
      touchOwn([key]);
      return true;
    };
    changes.set(key, change);
    files.watch(key, change);
    return change;
  };

  return {
    unfinished,
    changeOf,
    handIn: () => void fieldsNow().files.handIn(changeOf),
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
