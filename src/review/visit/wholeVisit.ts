import type { Evaluation } from '@/evaluation/Evaluation';
import { wholeSpec } from '@/evaluation/wholeSpec';
import type { VisitDetail } from '../VisitDetail';

const wholeEvaluation = (e: Evaluation): Evaluation => ({
  ...e,
  form: { ...e.form, spec: wholeSpec(e.form?.spec) },
  notes: e.notes ?? {},
  dim_rows: e.dim_rows ?? [],
  rows: e.rows ?? [],
});

/** The answer with the lists inside its parts: one that is empty may come as null, or not at all. */
export const wholeVisit = (answer: VisitDetail): VisitDetail => ({
  ...answer,
  pin_offer: answer.pin_offer && { ...answer.pin_offer, places: answer.pin_offer.places ?? [] },
  history: answer.history?.map((change) => ({ ...change, changes: change.changes ?? [] })),
  evaluations: answer.evaluations?.map(wholeEvaluation),
  eval_form: answer.eval_form && { ...answer.eval_form, spec: wholeSpec(answer.eval_form.spec) },
});
