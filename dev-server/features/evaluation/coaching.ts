import { setTimeout as wait } from 'node:timers/promises';
import { z } from 'zod';
import { addDays, isoDay } from '@/core/format';
import type {
  CoachingAnalysis,
  CoachingData,
  EvaluationRow,
  ScoreSummary,
  WaitingDouble,
} from '@/evaluation/coaching/types';
import { round1 } from '@/evaluation/scores/round1';
import type { Company } from '../../company/company';
import { customerOf, titleOf } from '../../company/customers/customers';
import { isRep, type Person, teamOf, type Viewer } from '../../company/people/people';
import { formFor } from '../../company/visits/evalForms';
import type { StoredEvaluation } from '../../company/visits/evaluations';
import { newestFirst } from '../../company/visits/visits';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { evaluationOf } from './evaluationOf';

/** What evaluations of double visits say about the people who were evaluated. */
export const coaching: Feature = ({ call, company }) => {
  call(
    'GET /coaching',
    { query: z.strictObject({ rep: z.string().optional() }) },
    ({ query, ...viewer }): CoachingData => {
      const me = Number(viewer.person.id);
      const since = addDays(isoDay(), -90);
      const final = company.evaluations
        .filter(({ status, final_at }) => status === 'final' && (final_at ?? '') >= since)
        .sort((one, two) => (two.final_at ?? '').localeCompare(one.final_at ?? ''));
      const shows = !isRep(viewer) || company.settings.repSeesScores;
      const rows = (of: StoredEvaluation[], scores = true) => of.map((one) => rowOf(company, one, scores));
      const received = final.filter(({ rep_id }) => rep_id === me);
      const given = rows(final.filter(({ evaluator_id }) => evaluator_id === me));
      const both = {
        company: summaryOf(company, final),
        given,
        waiting: waitingFor(company, viewer),
        joined: joinedBy(company, me),
      };

      const team = teamOf(company, viewer, 'coaching').filter((one) => one !== viewer.person);
      if (team.length === 0)
        return {
          ...both,
          scope: 'self',
          stats: shows ? summaryOf(company, received) : null,
          evaluations: rows(received, shows),
        };

      const ids = new Set(team.map(({ id }) => Number(id)));
      const ofTeam = final.filter(({ rep_id }) => ids.has(rep_id));
      const chosen = team.find(({ id }) => id === query.rep);
      const shown = chosen ? ofTeam.filter(({ rep_id }) => String(rep_id) === chosen.id) : ofTeam;
      const averages = (of: 'rep_id' | 'evaluator_id', id: string) => {
        const { n, avg } = summaryOf(
          company,
          ofTeam.filter((one) => String(one[of]) === id),
        );
        return { n, avg };
      };
      const evaluators = company.people.filter(({ id }) =>
        ofTeam.some((one) => String(one.evaluator_id) === id),
      );
      return {
        ...both,
        scope: 'team',
        stats: summaryOf(company, shown),
        evaluations: rows(shown),
        rep: chosen ? Number(chosen.id) : null,
        reps: team.map(({ id, name }) => ({ id: Number(id), name })),
        by_rep: team
          .map(({ id, name }) => ({ rep: { id: Number(id), name }, ...averages('rep_id', id) }))
          .sort((one, two) => (two.avg ?? -1) - (one.avg ?? -1)),
        evaluators: evaluators.map(({ id, name }) => ({
          id: Number(id),
          name,
          ...averages('evaluator_id', id),
        })),
        since,
        own:
          received.length > 0 ? { stats: summaryOf(company, received), evaluations: rows(received) } : null,
      };
    },
  );

  call('GET /admin/coaching-ai', {}, async (viewer): Promise<CoachingAnalysis> => {
    if (isRep(viewer)) throw new Refusal(403, 'این بخش برای مدیران است.');
    await wait(2500, undefined, { ref: false });
    const since = addDays(isoDay(), -30);
    const busy = new Set(
      company.visits.filter(({ checkin }) => checkin > since).map((visit) => visit.rep_id),
    );
    const team = teamOf(company, viewer).filter(({ id }) => busy.has(Number(id)));
    const last = new Map(company.evaluations.map((one) => [String(one.rep_id), one]));
    const due = team.flatMap(({ id, name }) => {
      const found = last.get(id);
      const why = found
        ? (found.total ?? 100) < 70 && 'امتیاز آخر در دو سطح پایین'
        : 'ارزیابی نشدن در ۹۰ روز';
      return why ? [{ name, why: [why] }] : [];
    });
    return {
      note: 'بر پایه ارزیابی‌های نهایی ۹۰ روز اخیر.',
      weak: last.size > 0 ? ['مهارت‌های فروش: پاسخ به اعتراض از میانگین شرکت پایین‌تر است.'] : [],
      themes: last.size > 0 ? ['سؤال‌های باز بیشتری بپرسند.', 'پیش از خداحافظی تعهد بگیرند.'] : [],
      ...(viewer.person.role === 'admin'
        ? { double_soon: due.map(({ name, why: reasons }) => `${name}: ${reasons.join('؛ ')}`) }
        : { due: due.slice(0, 5), due_more: Math.max(0, due.length - 5) }),
      about: 'coaching:team',
    };
  });
};

function rowOf(company: Company, stored: StoredEvaluation, scores: boolean): EvaluationRow {
  const { id, visit_id, checkin, customer, rep, evaluator, agreed_action, followup_due, ack_at, ...more } =
    evaluationOf(company, stored);
  return {
    id,
    visit_id,
    checkin,
    customer,
    rep,
    evaluator,
    agreed_action,
    followup_due,
    ack_at,
    ...(scores && {
      total: more.total,
      level: more.level,
      by_dim: Object.fromEntries(more.dim_rows.map(({ label, pct }) => [label, pct ?? null])),
    }),
  };
}

const average = (values: number[]) =>
  values.length > 0 ? round1(values.reduce((sum, value) => sum + value, 0) / values.length) : null;

function summaryOf(company: Company, evaluations: StoredEvaluation[]): ScoreSummary & { n: number } {
  const dims = new Map<string, number[]>();
  for (const evaluation of evaluations)
    for (const { label, pct } of evaluationOf(company, evaluation).dim_rows)
      dims.set(label, [...(dims.get(label) ?? []), pct ?? 0]);
  return {
    n: evaluations.length,
    avg: average(evaluations.flatMap(({ total }) => total ?? [])),
    dims: Object.fromEntries([...dims].map(([label, values]) => [label, average(values)])),
    acked: evaluations.filter(({ ack_at }) => ack_at).length,
  };
}

/** What somebody was given for double visits in the last 90 days; nothing while reps don't see scores. */
export function receivedScores(company: Company, { id }: Person): ReturnType<typeof summaryOf> | null {
  const since = addDays(isoDay(), -90);
  return company.settings.repSeesScores
    ? summaryOf(
        company,
        company.evaluations.filter(
          ({ status, final_at, rep_id }) =>
            status === 'final' && (final_at ?? '') >= since && String(rep_id) === id,
        ),
      )
    : null;
}

/** Double visits that ask the viewer whether they went along. */
export function waitingFor(company: Company, { person }: Viewer): WaitingDouble[] {
  return newestFirst(
    company.visits.filter(
      (visit) => visit.double_status === 'pending' && String(visit.double_with) === person.id,
    ),
  ).map((visit) => {
    const customer = customerOf(company, visit);
    const rep = company.people.find(({ id }) => id === String(visit.rep_id));
    return {
      id: visit.id,
      has_form: !!formFor(company.evalForms, visit),
      draft: company.evaluations.some(({ visit_id }) => visit_id === visit.id),
      customer: customer && { title: titleOf(customer) },
      rep: rep && { name: rep.name },
      rep_id: visit.rep_id,
      checkin: visit.checkin,
    };
  });
}

function joinedBy(company: Company, me: number): CoachingData['joined'] {
  const today = isoDay();
  return company.plans
    .filter((plan) => plan.companion_id === me && plan.state === 'planned' && plan.date >= today)
    .sort((one, two) => one.date.localeCompare(two.date))
    .map((plan) => {
      const customer = customerOf(company, plan);
      const rep = company.people.find(({ id }) => id === String(plan.rep_id));
      return {
        id: plan.id,
        date: plan.date,
        time: plan.time,
        title: plan.title,
        customer: customer && { ctype: customer.type, id: customer.id, title: titleOf(customer) },
        rep: { id: plan.rep_id, name: rep?.name ?? '' },
      };
    });
}
