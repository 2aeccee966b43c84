import { useState } from 'react';
import type { EvalForm, EvalFormsPage } from '@/evaluation/EvalForm';
import type { Edit } from './edits';
import type { FormDraft } from './FormDraft';
import { startDraft } from './startDraft';

/** The form as it is edited. Until the first change it follows the newest version that the server tells of. */
export function useDraft(page: EvalFormsPage, form: EvalForm | undefined) {
  const [held, setHeld] = useState<{ begun: FormDraft; draft: FormDraft }>();
  const start = startDraft(page, form);
  const { begun, draft } = held ?? { begun: start, draft: start };
  return {
    draft,
    /** As it was before the first change. */
    begun,
    change: (edit: Edit) =>
      setHeld((before = { begun: start, draft: start }) => ({ ...before, draft: edit(before.draft) })),
    /** For changes from before the phone had ended the app. */
    putBack: setHeld,
  };
}
