import { daysBetween, en } from '@/core/format';
import { figure } from '@/core/reads';
import {
  type DaySpan,
  GRADES,
  type GradeMap,
  gradeInText,
  type Period,
  type PeriodBody,
  visitsOf,
} from '@/periods/model';
import { defaultVisits, MOST_VISITS } from '../defaultVisits';

/** All as it was typed. */
export interface PeriodForm extends DaySpan {
  title: string;
  select_end: string;
  line: string;
  min_doctors: string;
  max_doctors: string;
  visits: Record<string, string>;
}

export interface PeriodDraft {
  form: PeriodForm;
  /** Nobody has typed other visits: they go with the period's length and line. */
  follows: boolean;
  /** The last range that could be a period, and its line. */
  last: Pick<PeriodForm, 'start' | 'end' | 'line'> | null;
}

/** Visits a month by grade: the company's, and those of lines with numbers of their own. */
export interface MonthlyVisits {
  perMonth: GradeMap;
  perMonthByLine?: Record<string, GradeMap> | null;
}

/** The whole number that a text begins with, in whichever digits; an empty one is 0. */
export const readCount = (text: string): number => Number.parseInt(en(text) || '0', 10);

/** A period lasts a week at least. */
const isPeriod = ({ start, end }: DaySpan) => !!start && !!end && daysBetween(start, end) >= 6;

const texts = (visits: GradeMap) => Object.fromEntries(GRADES.map((grade) => [grade, String(visits[grade])]));

const defaultsFor = (
  range: DaySpan & { line: string },
  { perMonth, perMonthByLine }: MonthlyVisits,
): Record<string, string> => texts(defaultVisits(range, perMonthByLine?.[range.line] ?? perMonth));

const hasDefaults = ({ form, last }: PeriodDraft, monthly: MonthlyVisits): boolean => {
  const defaults = last && defaultsFor(last, monthly);
  return (
    !!defaults &&
    GRADES.every((grade) => readCount(form.visits[grade] ?? '') === readCount(defaults[grade] ?? ''))
  );
};

const countText = (count: number | null | undefined) => (figure(count) ? String(count) : '');

export const formOf = (initial: Omit<Period, 'id' | 'days'>): PeriodForm => ({
  title: initial.title ?? '',
  start: initial.start ?? '',
  end: initial.end ?? '',
  select_end: initial.select_end ?? '',
  line: initial.line ?? '',
  min_doctors: countText(initial.min_doctors),
  max_doctors: countText(initial.max_doctors),
  visits: Object.fromEntries(GRADES.map((grade) => [grade, String(visitsOf(initial.visits, grade))])),
});

/** For a new period the only line there is gets chosen; it never changes that of an old one. */
export function newDraft(
  initial: Omit<Period, 'id' | 'days'>,
  monthly: MonthlyVisits,
  onlyLine?: string,
): PeriodDraft {
  const form = formOf(initial);
  const draft = { form, follows: true, last: isPeriod(form) ? form : null };
  const begun = { ...draft, follows: !draft.last || hasDefaults(draft, monthly) };
  return onlyLine && !form.line ? changed(begun, { line: onlyLine }, monthly) : begun;
}

/** Everything but the visits. */
export function changed(
  draft: PeriodDraft,
  part: Partial<Omit<PeriodForm, 'visits'>>,
  monthly: MonthlyVisits,
): PeriodDraft {
  const form = { ...draft.form, ...part };
  if (!isPeriod(form)) return { ...draft, form };
  const { start, end, line } = form;
  const { last } = draft;
  const isSame = last?.start === start && last.end === end && last.line === line;
  const visits = draft.follows && !isSame ? defaultsFor(form, monthly) : form.visits;
  return { ...draft, form: { ...form, visits }, last: { start, end, line } };
}

export function typedVisits(
  draft: PeriodDraft,
  grade: string,
  text: string,
  monthly: MonthlyVisits,
): PeriodDraft {
  const next = { ...draft, form: { ...draft.form, visits: { ...draft.form.visits, [grade]: text } } };
  return { ...next, follows: hasDefaults(next, monthly) };
}

/** What the button for the defaults does. */
export const withDefaults = (draft: PeriodDraft, monthly: MonthlyVisits): PeriodDraft => ({
  ...draft,
  form: { ...draft.form, visits: defaultsFor(draft.form, monthly) },
  follows: true,
});

/** What keeps the form from being sent, the first thing first. */
export function problemOf(form: PeriodForm): string | null {
  const { start, end, select_end: select } = form;
  if (!form.title.trim()) return 'عنوان دوره را بنویسید.';
  if (!start || !end || !select) return 'تاریخ شروع، پایان و مهلت انتخاب را بنویسید.';
  if (!isPeriod(form)) return 'دوره دست‌کم یک هفته است و پایان آن بعد از شروع.';
  if (daysBetween(start, end) > 370) return 'دوره بیش از یک سال نمی‌شود.';
  if (daysBetween(start, select) < -30 || select > end)
    return 'مهلت انتخاب پزشکان باید بین یک ماه پیش از شروع و پایان دوره باشد.';
  const min = readCount(form.min_doctors);
  const max = readCount(form.max_doctors);
  if (!(min >= 0 && max >= 0)) return 'حداقل و حداکثر پزشکان باید عدد باشد.';
  if (max && min > max) return 'حداقل تعداد پزشکان از حداکثر بیشتر است.';
  const wrong = GRADES.find((grade) => {
    const visits = readCount(form.visits[grade] ?? '');
    return !(visits >= 0 && visits <= MOST_VISITS);
  });
  return wrong === undefined ? null : `تعداد ویزیت ${gradeInText(wrong)} باید بین ۰ تا ۶۰ باشد.`;
}

/** Of a form without a problem. */
export const bodyOf = (form: PeriodForm): PeriodBody => ({
  title: form.title.trim(),
  start: form.start,
  end: form.end,
  select_end: form.select_end,
  line: form.line,
  min_doctors: readCount(form.min_doctors),
  max_doctors: readCount(form.max_doctors),
  visits: Object.fromEntries(GRADES.map((grade) => [grade, readCount(form.visits[grade] ?? '')])),
  approval: true,
});
