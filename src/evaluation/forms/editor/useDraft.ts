import { useState } from 'react';
import type { EvalForm, EvalFormsPage } from '@/evaluation/EvalForm';
import type { Edit } from './edits';
import type { FormDraft } from './FormDraft';
import { startDraft } from './startDraft';

/** The form as it is edited. Until the first change it follows the newest version that the server tells of. */
export function useDraft(page: EvalFormsPage, form: EvalForm | undefined) {
  const [held, setHeld] = useState<FormDraft>();
  const start = startDraft(page, form);
  return {
    draft: held ?? start,
    change: (edit: Edit) => setHeld((before) => edit(before ?? start)),
  };
}
