import { keptEach, textStore } from '@/core/files';
import { isRecord } from '@/records/definitions';
import {
  type CustomerRef,
  type CustomerType,
  type KeptCustomerRow,
  keptCustomer,
  refOf,
  splitRef,
  titleOf,
} from '@/services/customers';
import type { HomeCustomer, RepHomeData } from '@/services/rep-home';
import { type FormCustomer, NAMELESS, type VisitFormData } from '@/visits/state';

/** An answer of the server, and when it was kept. */
export interface KeptAnswer<Data> {
  at: number;
  data: Data;
}

type KeptAnswers = Readonly<Record<string, KeptAnswer<unknown>>>;

/** For so many customers, and the rep home. */
const MOST = 60;

export const HOME_KEY = 'rep-home';

export const formKey = (ref: CustomerRef) => `vf:${ref}`;

/** Each answer is a piece: all of them together are long, and would hold up the screen. */
async function toText(answers: KeptAnswers): Promise<string> {
  const pieces: string[] = [];
  for (const [key, answer] of Object.entries(answers)) {
    pieces.push(`${JSON.stringify(key)}:${JSON.stringify(answer)}`);
    await new Promise((done) => setTimeout(done));
  }
  return `{${pieces.join(',')}}`;
}

const answersOf = keptEach<KeptAnswers>(textStore('visit-draft-answers-'), {
  empty: {},
  // an unusable one is read from the server again
  parse: (text) => {
    try {
      const answers = JSON.parse(text);
      return isRecord(answers) ? (answers as KeptAnswers) : {};
    } catch {
      return {};
    }
  },
  text: toText,
});

/** Read before the visit form shows: as long as they aren't, "none kept" isn't known. */
export const readAnswers = (user: string) => answersOf(user).ready();

export const useAnswersRead = (user: string): boolean => answersOf(user).useNow() !== undefined;

/** One of the future was kept by a clock that was ahead: nobody knows how old it is, so any other is newer. */
const cameAt = ({ at }: KeptAnswer<unknown>) => (at > Date.now() ? 0 : at);

/** Keeps the newest answers. Several at once are written once. `at`: when the first of them came. */
export const keepAnswers = (
  user: string,
  fresh: Readonly<Record<string, unknown>>,
  at = Date.now(),
): Promise<boolean> =>
  answersOf(user).change((answers) => {
    const all = { ...answers };
    for (const [key, data] of Object.entries(fresh)) {
      const known = answers[key];
      // a newer one may have been kept meanwhile
      if (!known || cameAt(known) <= at) all[key] = { at, data };
    }
    const newest = Object.entries(all).sort(([, a], [, b]) => cameAt(b) - cameAt(a));
    return Object.fromEntries(newest.slice(0, MOST));
  });

export const keptAnswer = <Data>(user: string, key: string): KeptAnswer<Data> | null =>
  (answersOf(user).now()?.[key] as KeptAnswer<Data> | undefined) ?? null;

type Known = Partial<HomeCustomer> & { id: number };

/** Whatever the rep home says of a customer. */
function fromHome({ today_plans, fus, plan, recent }: RepHomeData, ref: CustomerRef): Known | undefined {
  const known: (Known | null | undefined)[] = [
    ...(today_plans ?? []).map(({ customer }) => customer),
    ...(fus ?? []).map(({ customer }) => customer),
    ...(plan ?? []),
    ...(recent ?? []).map(({ customer }) => customer),
  ];
  return known.find((one) => one && refOf(one.ctype ?? 'doctor', one.id) === ref) ?? undefined;
}

const fromLists = ({ name, city, address, ctype, sub }: KeptCustomerRow) => ({
  name,
  city,
  address,
  [ctype === 'doctor' ? 'specialty_fa' : 'kind_fa']: sub,
});

/**
 * Form data for a customer whose own were never read: those of another one, without what belongs to that one.
 * `label` is what the form calls the customer by now.
 */
export function offlineForm(user: string, ref: CustomerRef, label: string): KeptAnswer<VisitFormData> | null {
  const forms = Object.entries(answersOf(user).now() ?? {}).filter(([key]) => key.startsWith(formKey('')));
  const parts = splitRef(ref);
  if (!forms.length || !parts) return null;
  const [, newest] = forms.reduce((a, b) => (cameAt(b[1]) > cameAt(a[1]) ? b : a));
  const { at, data } = newest as KeptAnswer<VisitFormData>;

  const home = keptAnswer<RepHomeData>(user, HOME_KEY);
  const known = home && fromHome(home.data, ref);
  const row = known ? null : keptCustomer(user, ref);
  const named = label === NAMELESS ? 'مشتری انتخاب‌شده' : (label.split(' | ')[0] ?? '');
  const c: FormCustomer = {
    ...(row && fromLists(row)),
    ...known,
    ctype: parts.ctype as CustomerType,
    id: Number(parts.cid),
    title: known?.title ?? (row ? titleOf(row) : named),
  };
  return {
    at,
    data: {
      ...data,
      c,
      owner: null,
      places: [],
      geo: null,
      planned_doubles: [],
      messages: {},
      due: [],
      due_text: null,
      msg_chips: data.c?.ctype === c.ctype ? data.msg_chips : [],
    },
  };
}
