import { type Shared, shared } from '@/core/shared';
import type { RecordType } from '../definitions';
import { type ChangeInput, nextInput, type Unfinished } from '../fields';
import type { Finding, RecordFormHandle, RecordFormState } from './types';

/** What the user and the server have done to a form. */
export interface Held {
  form: RecordFormState;
  server: Finding | undefined;
  /** The fields and cards that the user has changed. */
  touched: ReadonlySet<string>;
  unfinished: Readonly<Partial<Record<string, Unfinished>>>;
}

/** One form, from when it is begun until it goes. What ends after that finds it closed, and changes nothing. */
export interface OpenForm
  extends Pick<RecordFormHandle, 'set' | 'changeOf' | 'setUnfinished' | 'setAttendees' | 'setServer'> {
  number: number;
  /** Of the type that it was made for. */
  code: string | undefined;
  held: Shared<Held | undefined>;
  isOpen: boolean;
}

/** The checks that a change of the form is about, where they aren't called as what was changed. */
const CHECKS: Partial<Record<string, readonly string[]>> = {
  end: ['end_time'],
  placeId: ['place'],
  attendees: ['attendance'],
  others: ['others', 'attendance'],
};

/** What the server had found there is answered by the change. */
function changed(held: Held, keys: readonly string[], patch: Partial<RecordFormState>): Held {
  return {
    ...held,
    form: { ...held.form, ...patch },
    server: held.server && keys.includes(held.server.key) ? undefined : held.server,
    touched: new Set([...held.touched, ...keys]),
  };
}

let last = 0;

export function openForm(
  type: RecordType | undefined,
  form: (type: RecordType) => RecordFormState,
  server?: Finding | null,
): OpenForm {
  const held = shared<Held | undefined>(
    type && { form: form(type), server: server ?? undefined, touched: new Set(), unfinished: {} },
  );
  /** Builds on the newest form, whichever was drawn when the change began. */
  const change = (step: (newest: Held) => Held): boolean => {
    const newest = held.now();
    if (!own.isOpen || !newest) return false;
    held.set(step(newest));
    return true;
  };
  const changeInput = (key: string) => (next: unknown) =>
    change((newest) => {
      const { [key]: before, ...others } = newest.form.raw;
      const input = nextInput(before, next);
      return changed(newest, [key], { raw: input === undefined ? others : { ...others, [key]: input } });
    });
  /** The same function for as long as the form lives: typing into one field leaves the others as they are drawn. */
  const inputs = new Map<string, ChangeInput>();

  const own: OpenForm = {
    number: ++last,
    code: type?.code,
    held,
    isOpen: false,
    set(patch) {
      const keys = Object.keys(patch).flatMap((key) => CHECKS[key] ?? key);
      change((newest) => changed(newest, keys, patch));
    },
    changeOf(key) {
      const known = inputs.get(key) ?? changeInput(key);
      inputs.set(key, known);
      return known;
    },
    setUnfinished(key, what) {
      if (held.now()?.unfinished[key] === what) return;
      change((newest) => ({ ...newest, unfinished: { ...newest.unfinished, [key]: what } }));
    },
    setAttendees: (attendees) => own.set({ attendees }),
    setServer(finding) {
      change((newest) => ({ ...newest, server: finding }));
    },
  };
  return own;
}
