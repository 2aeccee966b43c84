import { en, fa } from '@/core/format';
import { changedFields, type FieldNames, isKeptSame } from '@/core/newest';
import type { Customer } from '../Customer';
import type { CustomerLine, EditBody, ListHolder } from '../CustomerLine';
import { lineName } from './lineName';

/** What the user can change in the edit sheet, beside the grades. */
export interface EditForm {
  /** By rep: whether the doctor is a target. */
  targets: Record<string, boolean>;
  /** By line: visits a month as typed; empty where the grade decides. */
  visits: Record<string, string>;
  note: string;
  /** The rep who gets the customer on the list too. */
  add: number | null;
  addTarget: boolean;
}

/** Who has the customer on the list. An older server tells less of them. */
export function holdersOf({ holders, list_reps, reps }: Customer): ListHolder[] {
  if (holders) return holders;
  return list_reps.map(({ id, name, line, area, active }) => {
    const isTeam = !!reps?.some((rep) => String(rep.id) === String(id));
    return {
      id,
      name,
      line: line ?? null,
      area: area ?? null,
      active: active !== 0,
      target: null,
      team: isTeam,
      can_remove: isTeam,
    };
  });
}

export const hasTargetChoice = ({ c }: Customer, { can_remove, active, target }: ListHolder): boolean =>
  c.ctype === 'doctor' && can_remove && active && target != null;

/** The lines whose visits and grades can be changed here. */
export const editableLines = ({ lines, edit_details }: Customer): CustomerLine[] =>
  edit_details === false ? [] : (lines ?? []).filter(({ editable }) => editable);

export function newEditForm(customer: Customer): EditForm {
  return {
    targets: Object.fromEntries(holdersOf(customer).map(({ id, target }) => [id, !!target])),
    visits: Object.fromEntries((customer.lines ?? []).map(({ line, exception }) => [line, fa(exception)])),
    note: customer.c.note ?? '',
    add: null,
    addTarget: true,
  };
}

const numeral = (typed = '') => en(typed).replace('٫', '.').trim();

export function isBadVisits(typed: string | undefined): boolean {
  const text = numeral(typed);
  const visits = Number(text);
  return text !== '' && !(visits >= 0 && visits <= 31);
}

/** What a colleague may be writing as well: the note, and the visits of each line by themselves. */
export type SharedTexts = Record<string, string>;

const visitsOf = (line: string) => `visits ${line}`;

export const sharedTexts = ({ note, visits }: Pick<EditForm, 'note' | 'visits'>): SharedTexts => ({
  note,
  ...Object.fromEntries(Object.entries(visits).map(([line, typed]) => [visitsOf(line), numeral(typed)])),
});

export const textNames = ({ lines }: Customer): FieldNames<SharedTexts> => ({
  note: 'یادداشت',
  ...Object.fromEntries(
    (lines ?? []).map((line) => [
      visitsOf(line.line),
      (visits: string) => `ویزیت در ماه ${lineName(line)}: ${fa(visits) || 'از روی گرید'}`,
    ]),
  ),
});

/** What every change carries, with the note as it is stored. */
function unchanged(customer: Customer): EditBody {
  const own = holdersOf(customer).find(({ team, active }) => team && active);
  return {
    rep_id: own?.id ?? '',
    rank: '',
    freq: '',
    target: 0,
    note: customer.c.note ?? '',
    remove_rep: '',
    add_rep: '',
  };
}

/**
 * What the user changed since the form was filled, with `begun`, for the customer as it is by now: somebody else may have
 * changed the rest. A line that may not be changed any more is the server's to refuse.
 */
export function saveBody(customer: Customer, begun: EditForm, form: EditForm): EditBody {
  const { note, add, addTarget } = form;
  const targets = holdersOf(customer)
    .filter(
      (holder) => hasTargetChoice(customer, holder) && form.targets[holder.id] !== begun.targets[holder.id],
    )
    .map(({ id }) => ({ rep_id: id, target: form.targets[id] ? 1 : 0, remove: false }) as const);
  const visits = Object.keys(form.visits)
    .map((line) => [line, numeral(form.visits[line]), numeral(begun.visits[line])] as const)
    .filter(([, now, before]) => now !== before)
    .map(([line, now]) => [line, now ? Number(now) : null]);
  return {
    ...unchanged(customer),
    ...(note !== begun.note && { note }),
    add_rep: add ?? '',
    lists: targets,
    line_visits: Object.fromEntries(visits),
    add_target: customer.c.ctype !== 'doctor' ? null : addTarget ? 1 : 0,
  };
}

/** Whether the customer is by now as a form would make it that began with `begun`. */
export function isStored(customer: Customer, begun: EditForm, { add, ...form }: EditForm): boolean {
  const now = newEditForm(customer);
  const texts = sharedTexts(now);
  return (
    isKeptSame({ ...texts, ...changedFields(sharedTexts(begun), sharedTexts(form)) }, texts) &&
    isKeptSame({ ...now.targets, ...changedFields(begun.targets, form.targets) }, now.targets) &&
    (add === null || add in now.targets)
  );
}

/** A form that the phone had ended with the app. */
export interface LeftEdit {
  begun: EditForm;
  form: EditForm;
  /** What went out last: the server may hold it, though no answer came. */
  sent?: EditForm;
}

/** Goes on with it: what its user changed since the last save stands over the customer as it is by now. */
export function resumed(customer: Customer, { begun, form, sent }: LeftEdit): LeftEdit {
  const now = newEditForm(customer);
  const before = sent && isStored(customer, begun, sent) ? sent : begun;
  /** Where the two differ the second, else what the server holds. */
  const changed = (one: EditForm, two: EditForm): EditForm => ({
    ...now,
    ...changedFields(one, two),
    targets: Object.assign({}, now.targets, changedFields(one.targets, two.targets)),
    visits: Object.assign({}, now.visits, changedFields(one.visits, two.visits)),
  });
  return { begun: changed(form, before), form: changed(before, form) };
}

export const removeBody = (customer: Customer, rep: number): EditBody => ({
  ...unchanged(customer),
  lists: [{ rep_id: rep, remove: true }],
});
