import { rows, type Sent } from '@/core/reads';
import type { EvalFormsPage } from '../EvalForm';
import { wholeSpec } from '../wholeSpec';

export type SentEvalFormsPage = Sent<EvalFormsPage, 'forms' | 'ctypes' | 'lines'>;

/** The answer with all its lists: one that is empty may come as null, or not at all. */
export const wholeForms = (answer: SentEvalFormsPage): EvalFormsPage => ({
  ...answer,
  forms: rows(answer.forms).map((form) => ({ ...form, spec: wholeSpec(form.spec) })),
  default_spec: wholeSpec(answer.default_spec),
  ctypes: answer.ctypes ?? {},
  lines: rows(answer.lines),
});
