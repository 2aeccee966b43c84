import { addDays } from '@/core/format';
import type { DelegatedTask, Delegation, NewDelegation } from './Delegation';

/** What is filled in before work is handed over. */
export interface DelegationForm {
  delegate: string | null;
  tasks: readonly DelegatedTask[];
  wholeTeam: boolean;
  reps: readonly string[];
  start: string;
  end: string;
  /** A date field whose text is no date: what the form holds isn't what the user sees. */
  isDateOff: { start: boolean; end: boolean };
  note: string;
}

export const emptyForm: DelegationForm = {
  delegate: null,
  tasks: ['approvals'],
  wholeTeam: true,
  reps: [],
  start: '',
  end: '',
  isDateOff: { start: false, end: false },
  note: '',
};

/** How long work is usually handed over. */
export const SPANS = [
  { label: 'یک هفته', days: 7 },
  { label: 'دو هفته', days: 14 },
  { label: 'یک ماه', days: 30 },
  { label: 'دو ماه', days: 60 },
] as const;

export const endAfter = ({ start }: DelegationForm, days: number, today: string) =>
  addDays(start || today, days);

/** The delegate never decides about the own work. */
const repsOf = ({ reps, delegate }: DelegationForm) => reps.filter((rep) => rep !== delegate);

/** What keeps the form from being sent, in words. */
export function problemOf(form: DelegationForm, today: string): string | undefined {
  const { delegate, wholeTeam, start, end } = form;
  if (!delegate) return 'کسی را که کار‌ها به او سپرده می‌شود انتخاب کنید.';
  if (!wholeTeam && repsOf(form).length === 0) return 'دست‌کم یک مدرپ را انتخاب کنید.';
  if (start && end && end < start) return 'تاریخ پایان پیش از تاریخ شروع است.';
  if (end && end < today) return 'تاریخ پایان گذشته است.';
  return undefined;
}

export const canSend = (form: DelegationForm, today: string) =>
  !problemOf(form, today) && !form.isDateOff.start && !form.isDateOff.end;

export const bodyOf = (form: DelegationForm): NewDelegation => ({
  delegate: form.delegate ?? '',
  caps: ['team', ...form.tasks],
  reps: form.wholeTeam ? null : repsOf(form),
  start: form.start,
  end: form.end,
  note: form.note.trim(),
});

const dayOf = (stamp: string | null | undefined) => (stamp ?? '').slice(0, 10);

/** Whether a delegation came of what was sent: the server may write stamps, and the day of today where none was named. */
export function isMadeOf(
  { delegate_id, start, end }: Pick<Delegation, 'delegate_id' | 'start' | 'end'>,
  sent: Pick<NewDelegation, 'delegate' | 'start' | 'end'>,
  today: string,
): boolean {
  const starts = sent.start ? [sent.start] : ['', today];
  return (
    String(delegate_id) === String(sent.delegate) && starts.includes(dayOf(start)) && dayOf(end) === sent.end
  );
}
