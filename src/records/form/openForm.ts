import { type Shared, shared } from '@/core/shared';
import { firstValues, liveFields, type RecordType } from '../definitions';
import { type ChangeInput, nextInput, rawValues, type Unfinished } from '../fields';
import type { Finding, RecordFormHandle, RecordFormState } from './types';

/** What the user and the server have done to a form. */
export interface Held {
  /** The version that is being filled in. */
  type: RecordType;
  form: RecordFormState;
  server: Finding | undefined;
  /** The fields and cards that the user has changed. */
  touched: ReadonlySet<string>;
  unfinished: Readonly<Partial<Record<string, Unfinished>>>;
  /** It was filled in before, and waited on the phone. */
  wasSaved: boolean;
  /** The server wants a newer version than this one. */
  isOutdated: boolean;
}

/** One form, from when it is begun until it goes. What ends after that finds it closed, and changes nothing. */
export interface OpenForm
  extends Pick<
    RecordFormHandle,
    'set' | 'changeOf' | 'setUnfinished' | 'setAttendees' | 'setServer' | 'wantNewest'
  > {
  number: number;
  /** Of the type that it was made for. */
  code: string | undefined;
  held: Shared<Held | undefined>;
  isOpen: boolean;
  /**
   * Hears of a newer version of its type. A form that was begun keeps its own, with all that is asked there: the server
   * takes every version that was published.
   */
  follow(newest: RecordType): void;
}

/** The checks that a change of the form is about, where they aren't called as what was changed. */
const CHECKS: Partial<Record<string, readonly string[]>> = {
  end: ['end_time'],
  placeId: ['place'],
  attendees: ['attendance'],
  others: ['others', 'attendance'],
};

/** Whether a form has a place for what the server finds wrong: one of its cards, or a field of its type. */
export const hasPlaceFor = ({ type, form }: Pick<Held, 'type' | 'form'>, key: string): boolean =>
  key === '' ||
  Object.hasOwn(form, key) ||
  Object.values(CHECKS).some((checks) => checks?.includes(key)) ||
  liveFields(type.spec).some((field) => field.key === key);

const isBegun = ({ wasSaved, touched, unfinished }: Held): boolean =>
  wasSaved || touched.size > 0 || Object.values(unfinished).some(Boolean);

/** The fields that are new in a version begin with their defaults; all that was typed stays. */
function inVersion(held: Held, type: RecordType): Held {
  const before = new Set(liveFields(held.type.spec).map(({ key }) => key));
  const added = rawValues(
    type.spec,
    firstValues(type.spec, ({ key }) => before.has(key)),
  );
  const { form } = held;
  return { ...held, type, form: { ...form, raw: { ...added, ...form.raw } }, isOutdated: false };
}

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
  { server, wasSaved = false }: { server?: Finding | null; wasSaved?: boolean } = {},
): OpenForm {
  const held = shared<Held | undefined>(
    type && {
      type,
      form: form(type),
      server: server ?? undefined,
      touched: new Set(),
      unfinished: {},
      wasSaved,
      isOutdated: false,
    },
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
  /** Each field keeps its function for as long as the form lives: typing into one leaves the others as they are drawn. */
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
    wantNewest() {
      change((newest) => ({ ...newest, isOutdated: true }));
    },
    follow(type) {
      const now = held.now();
      if (!now || now.type.version === type.version || (isBegun(now) && !now.isOutdated)) return;
      change((newest) => inVersion(newest, type));
    },
  };
  return own;
}
