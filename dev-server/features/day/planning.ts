import { daysBetween, isoDay, jdate } from '@/core/format';
import type { PlanPeriod } from '@/day/CalendarData';
import { SELECTION_FA } from '@/periods/model/selectionState';
import type { Company } from '../../company/company';
import type { Person } from '../../company/people/people';
import { periodsOf, type StoredPeriod } from '../../company/periods/periods';
import { figuresOf } from '../../company/periods/selectionFigures';

/** So many days before the end of choosing a rep is asked to choose. */
const SOON = 30;

/** How a rep's choice for a period stands. Looking at it makes no choice. */
function choiceOf({ selections }: Company, { id, select_end }: StoredPeriod, rep: Person) {
  const selection = selections.find((one) => one.period_id === id && one.rep_id === rep.id);
  const status = selection?.status ?? 'draft';
  const left = daysBetween(isoDay(), select_end);
  const wait =
    left < 0 ? 'مهلت انتخاب گذشته است؛ هرچه زودتر بفرستید.' : `تا ${jdate(select_end, true)} فرصت دارید.`;
  const todo =
    status === 'returned'
      ? `مدیر انتخاب پزشکان دوره را برگرداند: ${selection?.note ?? ''}`
      : status === 'draft' && left <= SOON
        ? `پزشکان این دوره را انتخاب کنید و بفرستید؛ ${wait}`
        : null;
  return { selection, status, status_fa: SELECTION_FA[status], todo };
}

/** The period that runs, or else the next, with the one after it. */
export function planningOf(
  company: Company,
  rep: Person,
):
  | (PlanPeriod & { open: boolean; next: (PlanPeriod['next'] & { end: string; status: string }) | null })
  | null {
  const [period, next] = periodsOf(company, rep).filter(({ end }) => end >= isoDay());
  if (!period) return null;
  const { selection, ...state } = choiceOf(company, period, rep);
  const { id, title, start, end } = period;
  const { selection: _, ...nextState } = next ? choiceOf(company, next, rep) : { selection: undefined };
  return {
    id,
    title,
    start,
    end,
    ...state,
    open: state.status === 'draft' || state.status === 'returned',
    progress: selection ? figuresOf(company, period, rep, selection).progress : null,
    next: next
      ? { id: next.id, title: next.title, start: next.start, end: next.end, status: 'draft', ...nextState }
      : null,
  };
}
