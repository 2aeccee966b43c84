import { type Sent, withFigures } from '@/core/reads';
import type { Evaluation } from '@/evaluation/Evaluation';
import { wholeSpec } from '@/evaluation/wholeSpec';
import type { VisitDetail } from './VisitDetail';

type SentEvaluation = Sent<Evaluation, 'form' | 'notes' | 'dim_rows' | 'rows'>;

const wholeEvaluation = (e: SentEvaluation): Evaluation => ({
  ...e,
  form: { title: '', version: 0, ...e.form, spec: wholeSpec(e.form?.spec) },
  notes: e.notes ?? {},
  dim_rows: e.dim_rows ?? [],
  rows: e.rows ?? [],
});

export type SentVisitDetail = Sent<VisitDetail, 'history' | 'evaluations'>;

/** The answer with the lists inside its parts: one that is empty may come as null, or not at all. */
export const wholeVisit = (answer: SentVisitDetail): VisitDetail => ({
  ...answer,
  v: withFigures(answer.v, ['samples']),
  pin_offer: answer.pin_offer && { ...answer.pin_offer, places: answer.pin_offer.places ?? [] },
  history: answer.history?.map((change) => ({ ...change, changes: change.changes ?? [] })),
  // on the page of their visit they needn't name it
  evaluations: answer.evaluations?.map((e) => ({ ...wholeEvaluation(e), visit_id: answer.v.id })),
  eval_form: answer.eval_form && { ...answer.eval_form, spec: wholeSpec(answer.eval_form.spec) },
});
