import { z } from 'zod';
import { isoDay } from '@/core/format';
import type { KpiPeriod } from '@/core/kpi/periods';
import type { Company } from '../../company/company';
import { type KpiSpan, kpiSpan, planSpan } from '../../company/figures/kpiPeriods';
import { type RepFigures, teamRow } from '../../company/figures/repFigures';
import { linesOf, type Person, teamOf, type Viewer } from '../../company/people/people';
import { workingDays } from '../../company/periods/selectionFigures';
import { Refusal } from '../../ground/calls';

/** The period of key figures that a screen asks for; a line only for that of its planning. */
export const kpiQuery = z.strictObject({
  period: z.enum(['30', 'month', 'last', 'quarter', 'plan']).default('30'),
  line: z.string().optional(),
});

export function spanFor(
  company: Company,
  viewer: Viewer,
  { period, line }: z.output<typeof kpiQuery>,
): KpiSpan {
  if (period !== 'plan') return kpiSpan(period);
  const found = planSpan(company, linesOf(company, viewer), line);
  if (!found)
    throw new Refusal(
      404,
      line ? `لاین ${line} اکنون دوره برنامه ندارد.` : 'اکنون دوره برنامه‌ای در جریان نیست.',
    );
  return found;
}

/** The rows of a manager's reps; in the planning period of a line only its own reps. */
export const teamRows = (company: Company, viewer: Viewer, span: KpiSpan) =>
  teamOf(company, viewer)
    .filter(({ line }) => !span.period.line || line?.name === span.period.line)
    .map((person) => teamRow(company, person, span));

/** While the period runs: its working days that are left, and what the rest of the target asks of each. */
export function pacedPeriod(
  company: Company,
  person: Person,
  { period, now }: KpiSpan,
  { visits, target, target_done }: RepFigures,
): KpiPeriod {
  const today = isoDay();
  if (now.end <= today) return period;
  const left = workingDays(company, person, today, now.end);
  const need = Math.max(0, (target ?? 0) - (target_done ?? visits));
  return { ...period, left, pace: { need, ...(left > 0 && { per_day: Math.ceil(need / left) }) } };
}
