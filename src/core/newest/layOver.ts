import { withoutHalfSpaces } from '@/core/client';

export const isSame = (one: unknown, two: unknown) => JSON.stringify(one) === JSON.stringify(two);

const trimmed = (_: string, value: unknown) =>
  typeof value === 'string' ? value.trim() : (value ?? undefined);

const kept = (value: unknown) => withoutHalfSpaces(JSON.stringify([value], trimmed));

/**
 * Whether the server may have made one of the other. It keeps no blanks at the ends of a text, and many keyboards put one
 * behind each word; it may write half-spaces otherwise, and leave out what is empty.
 */
export const isKeptSame = (one: unknown, two: unknown) => kept(one) === kept(two);

/** How a form's fields are called: a label, or a text that holds the value as well; an empty one leaves it untold. */
export type FieldNames<Form> = {
  readonly [Field in keyof Form]: string | ((value: Form[Field]) => string);
};

/** What the user has changed since the form began. */
export function changedFields<Form extends object>(begun: Form, mine: Form): Partial<Form> {
  const fields = Object.keys(mine) as (keyof Form)[];
  const changed = fields.filter((field) => !isSame(begun[field], mine[field]));
  return Object.fromEntries(changed.map((field) => [field, mine[field]])) as Partial<Form>;
}

interface LaidOver<Form> {
  /** What the server holds by now, with the user's changes over it. */
  form: Form;
  /** The fields that somebody else has changed as well, to another value. */
  clashes: (keyof Form)[];
}

/**
 * Lays what the user touched over the newest. `known` is what stood in those fields when he did. Fields that only make
 * sense `together`, such as a start and an end, count as one.
 */
export function layOver<Form extends object>(
  touched: Partial<Form>,
  known: Form,
  now: Form,
  together: readonly (readonly (keyof Form)[])[] = [],
): LaidOver<Form> {
  const mine: Partial<Form> = { ...touched };
  for (const group of together)
    if (group.some((field) => field in touched))
      for (const field of group) if (!(field in mine)) mine[field] = known[field];
  const fields = Object.keys(mine) as (keyof Form)[];
  return {
    form: { ...now, ...mine },
    clashes: fields.filter(
      (field) => !isKeptSame(known[field], now[field]) && !isKeptSame(mine[field], now[field]),
    ),
  };
}
