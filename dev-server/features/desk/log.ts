/*
 * Shows managers, and reps entrusted with approvals, the decisions that the rules took about their
 * reps. Decisions are narrowed to the team first, then by the filters of the query, and finally
 * grouped into days with the newest first. Each row also says whether it can still be reversed,
 * which ends with its reversal or once it is older than OPEN_DAYS.
 */
import { z } from 'zod';
import { addDays, isoDay } from '@/core/format';
import type { AutoDecisionLog } from '@/desk/log/AutoDecisionLog';
import { isUnchecked } from '@/review/automatic/isUnchecked';
import { DECIDED } from '../../company/decisions/ruled';
import { isRep, teamOf } from '../../company/people/people';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';

/** Days within which a decision of the rules can be taken back. */
const OPEN_DAYS = 31;

const query = z.strictObject({
  days: z.enum(['7', '30', '90']),
  rep: z.string().optional(),
  kind: z.string().optional(),
  only: z.enum(['samples', 'reversed']).optional(),
});

/** What the rules decided about the viewer's reps, by day. */
export const decisionLog: Feature = ({ call, company }) => {
  call('GET /admin/auto-decisions', { query }, ({ query: asked, ...viewer }): AutoDecisionLog => {
    const team = teamOf(company, viewer, 'approvals');
    if (isRep(viewer) && team.length === 0) throw new Refusal(403, 'اکنون تأییدی به شما سپرده نشده است.');
    const own = company.decisions.filter(({ rep_id }) => team.some(({ id }) => id === String(rep_id)));
    // Today counts as one of the days: 7 goes back six days. created_at starts with the date, so
    // comparing strings works, and a stamp from the first day sorts after the bare date and is
    // kept.
    const since = addDays(isoDay(), 1 - Number(asked.days));
    const found = own.filter(
      (one) =>
        // samples of any age
        (asked.only === 'samples' ? isUnchecked(one) : one.created_at >= since) &&
        (asked.only !== 'reversed' || !!one.reversed_at) &&
        (!asked.rep || String(one.rep_id) === asked.rep) &&
        (!asked.kind || one.kind === asked.kind),
    );
    const days = new Map<string, NonNullable<AutoDecisionLog['days']>[number]>();
    // The order matters beyond the rows: a Map keeps the order of insertion, so sorting first also
    // puts the days newest first.
    for (const one of found.toSorted((a, b) => b.created_at.localeCompare(a.created_at))) {
      const day = one.created_at.slice(0, 10);
      const entry = days.get(day) ?? { day, rows: [] };
      entry.rows.push({
        ...one,
        rep: { name: team.find(({ id }) => id === String(one.rep_id))?.name ?? '' },
        can_reverse: !one.reversed_at && one.created_at >= addDays(isoDay(), -OPEN_DAYS),
      });
      // Needed for a new day only; for a known one it sets the same entry again and leaves its
      // position alone.
      days.set(day, entry);
    }
    // total follows the filters, whereas samples counts every unchecked decision of the team,
    // whatever the days, rep or kind asked for.
    return {
      total: found.length,
      samples: own.filter(isUnchecked).length,
      reps: team.map(({ id, name }) => ({ id, name })),
      kinds: DECIDED,
      days: [...days.values()],
    };
  });
};
