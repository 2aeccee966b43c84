import type { EvalForm, EvalFormsPage } from '@/evaluation/EvalForm';
import { levelsOf } from '@/evaluation/scores';
import { combo } from './combo';
import type { FormDraft } from './FormDraft';

/** The first customer type and line without a form. */
export function firstFree({ ctypes, lines, forms }: EvalFormsPage): Pick<FormDraft, 'ctype' | 'line'> {
  const taken = new Set(forms.map(combo));
  const all = Object.keys(ctypes).flatMap((ctype) => ['', ...lines].map((line) => ({ ctype, line })));
  return all.find((one) => !taken.has(combo(one))) ?? { ctype: 'doctor', line: lines[0] ?? '' };
}

/** A new form starts from the company's usual one, with rows of its own. */
export function startDraft(page: EvalFormsPage, form?: EvalForm): FormDraft {
  const spec = form?.spec ?? page.default_spec;
  let lastId = 0;
  const newId = () => `n${++lastId}`;
  const keyOf = ({ key }: { key: string }) => (form ? { key } : {});
  const dims = spec.dims.map((dim) => ({
    ...keyOf(dim),
    id: newId(),
    label: dim.label,
    weight: String(dim.weight),
    criteria: dim.criteria.map((one) => ({ ...keyOf(one), id: newId(), label: one.label })),
  }));
  const levels = levelsOf(spec).map(([floor, label]) => ({ id: newId(), floor: String(floor), label }));
  const { ctype, line } = form ?? firstFree(page);
  return {
    code: form?.code ?? '',
    version: form?.version ?? 0,
    title: form?.title ?? '',
    line: line ?? '',
    ctype,
    dims,
    levels,
    lastId,
  };
}
