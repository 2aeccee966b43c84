import { useState } from 'react';
import { api } from '@/core/client';
import { useSafeRetry } from '@/core/done';
import { fa } from '@/core/format';
import { useClosePage, useLeaveGuard } from '@/core/navigation';
import { useConfirm } from '@/core/prompts';
import { readNewest, useAction } from '@/core/reads';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import type { EvalForm, EvalFormBody, EvalFormsPage } from '@/evaluation/EvalForm';
import { PATHS } from '../paths';
import { type SentEvalFormsPage, wholeForms } from '../wholeForms';
import { combo } from './combo';
import type { Edit } from './edits';
import { formBody } from './formBody';
import { isSaved } from './isSaved';
import { problemsOf } from './problemsOf';
import { useDraft } from './useDraft';

const UNSAVED = 'تغییرات این فرم ذخیره نشده است و از بین می‌رود.';

/** A form on its way to the server, and what keeps it from that. */
export function useFormEditor(page: EvalFormsPage, form: EvalForm | undefined) {
  const toast = useToast();
  const confirm = useConfirm();
  const { draft, change } = useDraft(page, form);
  const [isChanged, setChanged] = useState(false);
  const [isDone, setDone] = useState(false);
  const close = useClosePage('/admin/eval-forms');

  const post = useSafeRetry(
    (body: EvalFormBody) => api.post<{ message: string }>('/admin/eval-forms', body),
    {
      where: 'فهرست فرم‌ها',
      path: '/admin/eval-forms',
      count: (list: EvalFormsPage, body) =>
        wholeForms(list).forms.find((one) => isSaved(one, body))?.version ?? 0,
    },
  );
  /** A save makes the newest version of whatever is on screen: what a colleague has saved since isn't in it. */
  const isWanted = async (body: EvalFormBody) => {
    if (!body.code) return true;
    const { forms } = wholeForms(await readNewest<SentEvalFormsPage>('/admin/eval-forms'));
    const newest = forms.find(({ code }) => code === body.code);
    // the same text is this very save, whose answer was lost
    if (!newest || newest.version <= draft.version || isSaved(newest, body)) return true;
    return confirm(
      'نسخه تازه‌تری ذخیره شده است',
      `در این میان همکار شما نسخه ${fa(newest.version)} این فرم را ذخیره کرده است. با ذخیره شما، نسخه ${fa(newest.version + 1)} بدون تغییر‌های او جای آن را می‌گیرد.`,
      'ذخیره نسخه من',
    );
  };

  const save = useAction(
    async (body: EvalFormBody) => {
      const reply = (await isWanted(body)) ? await post(body) : null;
      // at once: from here on leaving loses nothing
      if (reply) setChanged(false);
      setDone(reply !== null);
      return reply;
    },
    {
      invalidate: PATHS,
      onSuccess: (reply) => {
        if (!reply) return;
        toast(reply.message);
        letGo();
        close();
      },
    },
  );
  const letGo = useLeaveGuard(isChanged, UNSAVED, { saving: save.isPending });
  const isBusy = save.isPending || isDone;
  // once it is saved, the list holds the new form itself
  const isRetired = !!form && !page.forms.some(({ code }) => code === form.code);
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
      ...(isRetired ? ['این فرم در این میان کنار گذاشته شده است؛ نوشته‌های شما تا بستن صفحه می‌ماند.'] : []),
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
