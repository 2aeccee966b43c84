import { rows } from '@/core/reads';
import type { EvalFormsPage } from '../EvalForm';

/** The answer with all its lists: one that is empty may come as null, or not at all. */
export const wholeForms = (answer: EvalFormsPage): EvalFormsPage => ({
  ...answer,
  forms: rows(answer.forms),
  ctypes: answer.ctypes ?? {},
  lines: rows(answer.lines),
});
