import type { KpiPeriod } from '@/core/kpi/periods';
import type { TeamKpiRow } from '@/desk/team/TeamKpiRow';
import type { Team } from '@/services/selects';
import { isRep, linesOf } from '../../company/people';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { kpiQuery, spanFor, teamRows } from './figures';

/** The reps compared, and what a new one can be given. */
interface RepsAnswer extends Team {
  period: KpiPeriod;
  rows: TeamKpiRow[];
  managers: { id: string; name: string; company: string | null }[];
  lines: string[];
}

/** Managers, reps, product lines. */
export const organisation: Feature = ({ call, company }) => {
  call('GET /admin/reps', { query: kpiQuery }, ({ query, ...viewer }): RepsAnswer => {
    if (isRep(viewer)) throw new Refusal(403, 'این بخش برای مدیران است.');
    const span = spanFor(company, viewer, query);
    const managers = company.people.filter(({ role, active }) => role === 'manager' && active);
    return {
      period: span.period,
      rows: teamRows(company, viewer, span),
      managers: managers.map(({ id, name }) => ({ id, name, company: null })),
      lines: linesOf(company, viewer).flatMap(({ name, active }) => (active ? [name] : [])),
    };
  });
};
