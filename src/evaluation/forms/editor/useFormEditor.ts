import { useState } from 'react';
import { api } from '@/core/client';
import { useClosePage, useLeaveGuard } from '@/core/navigation';
import { useAction } from '@/core/reads';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import type { EvalForm, EvalFormBody, EvalFormsPage } from '@/evaluation/EvalForm';
import { PATHS } from '../paths';
import { combo } from './combo';
import type { Edit } from './edits';
import { formBody } from './formBody';
import { problemsOf } from './problemsOf';
import { useDraft } from './useDraft';

const UNSAVED = 'تغییرات این فرم ذخیره نشده است و از بین می‌رود.';

/** A form on its way to the server, and what keeps it from that. */
export function useFormEditor(page: EvalFormsPage, form: EvalForm | undefined) {
  const toast = useToast();
  const { draft, change } = useDraft(page, form);
  const [isChanged, setChanged] = useState(false);
  const [isSaved, setSaved] = useState(false);
  const letGo = useLeaveGuard(isChanged, UNSAVED);
  const close = useClosePage('/admin/eval-forms');

  const save = useAction(
    async (body: EvalFormBody) => {
      const reply = await api.post<{ message: string }>('/admin/eval-forms', body);
      // at once: from here on leaving loses nothing
      setChanged(false);
      setSaved(true);
      return reply;
    },
    {
      invalidate: PATHS,
      onSuccess: ({ message }) => {
        toast(message);
        letGo();
        close();
      },
    },
  );
  const isBusy = save.isPending || isSaved;
  // once it is saved, the list holds the new form itself
  const clash = form || isBusy ? undefined : page.forms.find((one) => combo(one) === combo(draft));

  const edit = (made: Edit) => {
    if (isBusy) return;
    change(made);
    setChanged(true);
  };

  return {
    draft,
    clash,
    problems: [
      ...(clash ? [`برای این لاین و نوع مشتری فرم «${clash.title}» هست.`] : []),
      ...problemsOf(draft),
    ],
    isChanged,
    /** It is being saved, or was saved and is about to close: it takes no changes. */
    isBusy,
    edit,
    save: () => {
      // the list that is read after the save holds a newer version than the one on screen
      change((now) => now);
      save.mutate(formBody(draft), { onError: (error) => toast(errorText(error), 'red') });
    },
  };
}
