import type { EvalForm } from '@/evaluation/EvalForm';
import type { Evaluation } from '@/evaluation/Evaluation';
import { scoreOf } from '@/evaluation/scores/scoreOf';
import type { Company } from '../../company/company';
import { customerOf, titleOf } from '../../company/customers/customers';
import type { StoredForm } from '../../company/visits/evalForms';
import type { StoredEvaluation } from '../../company/visits/evaluations';
import { Refusal } from '../../ground/calls';

/** One version of a form, as the app is told of it. */
export function formOf({ evaluations }: Company, form: StoredForm, version: number): EvalForm {
  const found = form.versions.find((one) => one.version === version);
  if (!found) throw new Refusal(404, 'این نسخه از فرم پیدا نشد.');
  const { code, ctype, line, versions } = form;
  const { title, spec, created_at } = found;
  return {
    code,
    version,
    title,
    line,
    ctype,
    spec,
    created_at,
    evaluations: evaluations.filter((one) => one.code === code && one.status === 'final').length,
    versions: versions.length,
  };
}

/** An evaluation with its form and the names of those concerned. */
export function evaluationOf(company: Company, stored: StoredEvaluation): Evaluation {
  const { code, version, ...own } = stored;
  const form = company.evalForms.find((one) => one.code === code);
  if (!form) throw new Refusal(404, 'فرم این ارزیابی پیدا نشد.');
  const { title, spec } = formOf(company, form, version);
  const visit = company.visits.find(({ id }) => id === own.visit_id);
  const customer = visit && customerOf(company, visit);
  const nameOf = (id: number) => {
    const found = company.people.find((one) => one.id === String(id));
    return found ? { name: found.name } : null;
  };
  const { dims } = scoreOf(spec, own.scores);
  return {
    ...own,
    checkin: visit?.checkin ?? own.created_at,
    customer: customer && { title: titleOf(customer) },
    rep: nameOf(own.rep_id),
    evaluator: nameOf(own.evaluator_id),
    form: { title, version, spec },
    dim_rows: spec.dims.map(({ key, label, weight }) => ({ key, label, weight, pct: dims[key] })),
    rows: spec.dims.flatMap(({ key: dim, criteria }) =>
      criteria.map(({ key, label }) => ({ key, label, dim, score: own.scores[key] ?? null })),
    ),
  };
}
