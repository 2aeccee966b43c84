import { useRef } from 'react';
import { ApiError } from '@/core/client';
import { type FieldNames, isKeptSame, layOver } from './layOver';

/** «استان: تهران» */
function told<Form>(form: Form, names: FieldNames<Form>, field: keyof Form): string {
  const name = names[field];
  return typeof name === 'function' ? name(form[field]) : `${name}: ${form[field] || '—'}`;
}

/**
 * What went out last, and from which form: where the page couldn't be read since, a form that is opened again begins with what
 * stood there before its own user's save.
 */
let last: { begun: unknown; names: unknown; form: unknown } | undefined;

/**
 * For a form that goes back whole: gives what to send, which is what its user `touched` over what the server holds `now`
 * (see `readNewest`). When somebody else has changed the same field, it throws instead, and names the other's value; a
 * second save then sends the user's own. `begun` is what the form began with; where it has followed what was read since,
 * `known` is what stood in a field when its user touched it (see `useTyped`). `who` changes it beside this user.
 */
export function useNewest<Form extends object>(
  begun: Form,
  names: FieldNames<Form>,
  together?: readonly (readonly (keyof Form)[])[],
  who = 'همکار شما',
): (touched: Partial<Form>, now: Form, known?: Partial<Form>) => Form {
  const first = useRef(begun);
  /** Colleagues' values of which the user was told. */
  const heard = useRef<Partial<Form>>({});
  /** What he has saved: the answer may have been lost, and no colleague has written it. */
  const sent = useRef<Partial<Form>>({});
  return (touched, now, known) => {
    const isOwn = isKeptSame(last, { begun: first.current, names, form: now });
    const { form, clashes: all } = layOver(touched, { ...first.current, ...known }, now, together);
    // an emptied field holds nothing, and so does one of which nobody was told
    const isNews = (field: keyof Form) =>
      !isOwn &&
      ![heard, sent].some(({ current }) => field in current && isKeptSame(current[field], now[field]));
    const clashes = all.filter(isNews);
    if (!clashes.length) {
      sent.current = { ...sent.current, ...touched };
      last = { begun: first.current, names, form };
      return form;
    }
    for (const field of clashes) heard.current[field] = now[field];
    const theirs = clashes.flatMap((field) => told(now, names, field) || []).join('، ');
    throw new ApiError(
      409,
      `${who} در این میان این را ثبت کرده است: ${theirs}. اگر دوباره ذخیره کنید، آنچه شما نوشته‌اید جای آن را می‌گیرد.`,
    );
  };
}
