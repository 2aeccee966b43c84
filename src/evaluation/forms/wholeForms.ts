import { rows } from '@/core/reads';
import type { EvalFormsPage } from '../EvalForm';
import { wholeSpec } from '../wholeSpec';

/** The answer with all its lists: one that is empty may come as null, or not at all. */
export const wholeForms = (answer: EvalFormsPage): EvalFormsPage => ({
  ...answer,
  forms: rows(answer.forms).map((form) => ({ ...form, spec: wholeSpec(form.spec) })),
  default_spec: wholeSpec(answer.default_spec),
  ctypes: answer.ctypes ?? {},
  lines: rows(answer.lines),
});
