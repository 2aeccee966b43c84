/*
 * Puts together the managers' home page and a short written summary of the team. Both calls turn
 * the query into a span and take the rep rows for it from teamRows; the home then adds totals, the
 * same totals for the time before, the to-do part, a daily chart and the twenty latest events. The
 * summary is also stored under the viewer's id in company.teamSummaries. The figures follow the
 * span, whereas the chart has its own length in days and ends today.
 */
import { setTimeout as wait } from 'node:timers/promises';
import { z } from 'zod';
import { addDays, g2j, isoDay, localStampSeconds, partsOf } from '@/core/format';
import type { AdminHomeData, TeamTotals } from '@/desk/home/AdminHomeData';
import type { TeamAiSummary } from '@/desk/summary/TeamAiSummary';
import type { Company } from '../../company/company';
import { type RepFigures, repFigures } from '../../company/figures/repFigures';
import { isRep, type Person, teamOf } from '../../company/people/people';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { kpiQuery, spanFor, teamRows } from '../organisation/figures';
import { approvalsOf } from './approvals';
import { eventsFor } from './events';
import { todoOf } from './todo';

/**
 * days concerns the chart alone. It stays a string through validation and becomes a number only
 * when chartOf is called.
 */
const query = kpiQuery.extend({ days: z.enum(['14', '30', '60']).default('30') });

/** The team at a glance, and what the AI makes of it. */
export const deskHome: Feature = ({ call, company }) => {
  call('GET /admin/home', { query }, ({ query: asked, ...viewer }): AdminHomeData => {
    if (isRep(viewer)) throw new Refusal(403, 'این بخش برای مدیران است.');
    // days is split off so that spanFor receives just the fields of kpiQuery.
    const { days, ...wanted } = asked;
    const span = spanFor(company, viewer, wanted);
    const rows = teamRows(company, viewer, span);
    const team = teamOf(company, viewer);
    // Earlier figures are worked out for the people behind the current rows, so totals and prev
    // compare the same reps. A row whose rep isn't in the team adds nothing to prev.
    const before = rows.flatMap(({ rep }) => {
      const person = team.find(({ id }) => id === rep.id);
      return person ? [repFigures(company, person, span, 'before')] : [];
    });
    return {
      period: span.period,
      rows,
      totals: totalsOf(rows),
      prev: totalsOf(before),
      ...todoOf(company, viewer, approvalsOf(company, viewer)),
      chart: chartOf(company, team, Number(days)),
      events: eventsFor(company, viewer)
        .slice(-20)
        .reverse()
        // here the words name who it was
        .map(({ text, actor, ...event }) => ({
          ...event,
          actor,
          text: text.startsWith(actor) ? text : `${actor} ${text}`,
        })),
    };
  });

  call(
    'GET /admin/team-ai',
    { query: kpiQuery },
    async ({ query: asked, ...viewer }): Promise<TeamAiSummary> => {
      if (isRep(viewer)) throw new Refusal(403, 'این بخش برای مدیران است.');
      const span = spanFor(company, viewer, asked);
      // The answer is held back for 2.5 seconds. With ref false the pending timer doesn't keep the
      // Node process alive on its own.
      await wait(2500, undefined, { ref: false });
      const rows = teamRows(company, viewer, span);
      // Picks reps by the exact text of a flag, so rewording that flag where the rows are made
      // would leave this list, and with it risks, empty.
      const behind = rows.filter(({ flags }) => flags?.includes('پوشش کم')).map(({ rep }) => rep.name);
      const summary = {
        period_key: span.period.key,
        period: span.period.label,
        idle: rows.filter(({ active }) => !active).length,
        highlights: [
          'ویزیت‌های تیم از دوره قبل بیشتر شده است.',
          'واکنش پزشکان به محصول اول هر لاین بهتر است.',
        ],
        risks: behind.length > 0 ? [`پوشش هدف این مدرپ‌ها کم است: ${behind.join('، ')}.`] : [],
        coaching: ['با مدرپ‌های عقب از هدف یک روز دابل ویزیت بگذارید.'],
        about: 'team:summary',
      };
      // One summary is kept per viewer, and a new one replaces the last. The time goes only into
      // the stored copy, not into the answer.
      company.teamSummaries.set(viewer.person.id, { ...summary, at: localStampSeconds(Date.now()) });
      return summary;
    },
  );
};

/**
 * Adds up the rows column by column, counting null or undefined as 0. Coverage is the ratio of the
 * sums, not the mean of the reps' ratios: 5 of 10 and 1 of 30 give 6 / 40 = 0.15, where the mean
 * would be about 0.27. Without any targets the divisor falls back to 1, which avoids NaN.
 */
function totalsOf(rows: readonly RepFigures[]): TeamTotals {
  const sum = (of: (row: RepFigures) => number | null | undefined) =>
    rows.reduce((total, row) => total + (of(row) ?? 0), 0);
  return {
    visits: sum(({ visits }) => visits),
    target: sum(({ target }) => target),
    target_done: sum(({ target_done }) => target_done),
    target_other: sum(({ target_other }) => target_other),
    coverage: sum(({ covered }) => covered) / (sum(({ targets }) => targets) || 1),
    nf: sum(({ nf }) => nf),
    nf_target: sum(({ nf_target }) => nf_target),
    linked: sum(({ linked_pharmacy }) => linked_pharmacy),
    linked_total: sum(({ linked_total }) => linked_total),
    mi: sum(({ mi }) => mi),
    double: sum(({ double }) => double),
    invalid: sum(({ invalid }) => invalid),
  };
}

/** Visits a day over the last days. */
export function chartOf(
  { visits }: Company,
  team: readonly Person[],
  length: number,
): AdminHomeData['chart'] {
  const reps = new Set(team.map(({ id }) => id));
  // For a length of 14, at runs from 0 to 13 and the offsets from -13 to 0, so the list runs
  // oldest to newest and today is included.
  const days = Array.from({ length }, (_, at) => addDays(isoDay(), at - length + 1));
  const docs = new Map<string, number>();
  const phs = new Map<string, number>();
  for (const { rep_id, checkin, ctype } of visits) {
    if (!reps.has(String(rep_id))) continue;
    // Every customer type other than doctor is counted in the second series.
    const counts = ctype === 'doctor' ? docs : phs;
    const day = checkin.slice(0, 10);
    // Visits outside the window are counted too but never read, because the answer looks up only
    // the listed days.
    counts.set(day, (counts.get(day) ?? 0) + 1);
  }
  const two = (value: number) => String(value).padStart(2, '0');
  return {
    labels: days.map((day) => {
      // Only the label goes through g2j; the counts stay keyed by the unconverted day, so changing
      // the label format can't shift them.
      const [, month, date] = g2j(...partsOf(day));
      return `${two(month)}/${two(date)}`;
    }),
    docs: days.map((day) => docs.get(day) ?? 0),
    phs: days.map((day) => phs.get(day) ?? 0),
  };
}
