import { fa } from '@/core/format';
import { figure } from '@/core/reads/figures';
import { readWhole } from '../readWhole';
import type { RepChange, RepRecord } from './RepRecord';

export interface RepForm {
  name: string;
  username: string;
  region: string;
  area: string;
  line: string;
  manager_id: string;
  active: boolean;
  /** The rep keeps a capacity of his own. */
  own: boolean;
  t_visits: string;
  t_nf: string;
  t_coverage: string;
  t_double: string;
}

const NUMBERS = ['t_visits', 't_nf', 't_double'] as const;

export const isManager = ({ role }: RepRecord) => role === 'manager';

export const formOf = (rep: RepRecord): RepForm => ({
  name: rep.name,
  username: rep.username,
  region: rep.region ?? '',
  area: rep.area ?? '',
  line: rep.line ?? '',
  manager_id: rep.manager_id == null ? '' : String(rep.manager_id),
  active: !!rep.active,
  own: !!rep.t_own,
  t_visits: fa(rep.t_visits),
  t_nf: fa(rep.t_nf),
  t_coverage: fa(Math.round((rep.t_coverage ?? 0) * 100)),
  t_double: fa(rep.t_double),
});

/** A typed capacity that isn't the record's is the rep's own. */
export function isOwnCapacity(rep: RepRecord, { own, t_visits }: RepForm): boolean {
  if (t_visits.trim() === '') return own && rep.t_visits != null;
  return own || readWhole(t_visits) !== (figure(rep.t_visits) ?? null);
}

/** The rep's own settings alone: the line's capacity isn't his, and it may get another one while the form is open. */
export const withoutLines = (form: RepForm): RepForm =>
  form.line && !form.own ? { ...form, t_visits: '' } : form;

/** The form with the capacity that the record has by now, where that is the line's. */
export const withLines = (rep: RepRecord, form: RepForm): RepForm =>
  form.line && !form.own ? { ...form, t_visits: fa(rep.t_visits) } : form;

const NO_NUMBER = 'عدد وارد کنید.';

export type RepErrors = Partial<Record<keyof RepForm, string>>;

export function errorsOf(rep: RepRecord, form: RepForm): RepErrors {
  const errors: RepErrors = {};
  for (const key of NUMBERS) {
    // what the record doesn't have either may stay empty
    const mayBeEmpty = rep[key] == null && form[key].trim() === '';
    if (!mayBeEmpty && readWhole(form[key]) === null) errors[key] = NO_NUMBER;
  }
  const coverage = readWhole(form.t_coverage);
  if (coverage === null) errors.t_coverage = NO_NUMBER;
  else if (coverage > 100) errors.t_coverage = 'حداکثر ۱۰۰';
  if (isManager(rep)) return errors;

  if (form.name.trim().length < 2) errors.name = 'نام را بنویسید.';
  // an old one may be as no check would pass it
  if (form.username !== rep.username && !isUsername(plainName(form.username)))
    errors.username = '۳ تا ۳۲ حرف انگلیسی، عدد، نقطه، خط تیره یا زیرخط';
  return errors;
}

const plainName = (username: string) => username.trim().toLowerCase();
const isUsername = (username: string) => /^[a-z0-9._-]{3,32}$/.test(username);

/** The user name with which the rep signs in from now on; null while that stays as it is. */
export function newUsername(rep: RepRecord, { username }: RepForm): string | null {
  const plain = plainName(username);
  return isManager(rep) || [username, plain].includes(rep.username) ? null : plain;
}

export function changeOf(rep: RepRecord, form: RepForm): RepChange {
  const before = formOf(rep);
  const change: RepChange = {
    region: form.region.trim(),
    area: form.area.trim(),
    own_target: form.line ? isOwnCapacity(rep, form) : null,
    line: form.line,
    manager_id: form.manager_id,
    active: form.active ? 1 : 0,
  };
  for (const key of [...NUMBERS, 't_coverage'] as const) {
    const value = readWhole(form[key]);
    const isMissing = rep[key] == null && form[key] === before[key];
    if (value !== null && !isMissing) change[key] = value;
  }
  if (isManager(rep)) return change;

  change.name = form.name.trim();
  // an old name that no check would pass stays, without being mentioned
  const username = newUsername(rep, form) ?? rep.username;
  if (isUsername(username)) change.username = username;
  return change;
}

/** The record is as it would be after this change. Without an own capacity it has whatever the line's is. */
export function isSaved(rep: RepRecord, change: RepChange): boolean {
  const told = (one: RepChange) =>
    JSON.stringify({ ...one, t_visits: one.own_target === false ? undefined : one.t_visits });
  return told(changeOf(rep, formOf(rep))) === told(change);
}

const sameLine = (one: string) => one.replace(/\s+/g, ' ').toLowerCase();

/** The lines that may be chosen; the empty one stands for none. */
export function lineOptions(
  rep: RepRecord,
  line: string,
  lines: readonly string[],
  admin: boolean,
): string[] {
  const offered = line && !lines.includes(line) ? [...lines, line] : [...lines];
  // whoever doesn't lead the rep's line can't take it away, but can give him one that he leads
  const isForeign = !!rep.line && !lines.some((one) => sameLine(one) === sameLine(rep.line ?? ''));
  return isForeign && !admin ? offered : ['', ...offered];
}
