import { useState } from 'react';
import { api } from '@/core/client';
import { useSafeRetry } from '@/core/done';
import { useClosePage, useLeaveGuard } from '@/core/navigation';
import { changedFields, useNewest } from '@/core/newest';
import { readNewest, useAction } from '@/core/reads';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import type { EvalForm, EvalFormBody, EvalFormsPage } from '@/evaluation/EvalForm';
import { useTypedOutlivesApp } from '@/services/away';
import { PATHS } from '../paths';
import { type SentEvalFormsPage, wholeForms } from '../wholeForms';
import { combo } from './combo';
import type { Edit } from './edits';
import { formBody } from './formBody';
import { isSaved } from './isSaved';
import { problemsOf } from './problemsOf';
import { startDraft } from './startDraft';
import { useDraft } from './useDraft';

const UNSAVED = 'تغییرات این فرم ذخیره نشده است و از بین می‌رود.';

/** What two admins may change side by side. The weights make 100 together. */
const partsOf = ({ title, spec: { dims, levels } }: EvalFormBody) => ({ title, dims, levels });

const NAMES = {
  title: 'عنوان',
  dims: () => 'ابعاد، وزن‌ها یا معیار‌ها',
  levels: () => 'سطح‌های عملکرد',
};

/** A form on its way to the server, and what keeps it from that. */
export function useFormEditor(page: EvalFormsPage, form: EvalForm | undefined) {
  const toast = useToast();
  const { draft, begun, change, putBack } = useDraft(page, form);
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
  const known = partsOf(formBody(begun));
  const lay = useNewest(known, NAMES);
  /** A save makes a version of the whole form: what a colleague has changed since goes along. */
  const overNewest = async (body: EvalFormBody): Promise<EvalFormBody> => {
    if (!body.code) return body;
    const { forms } = wholeForms(await readNewest<SentEvalFormsPage>('/admin/eval-forms'));
    const newest = forms.find(({ code }) => code === body.code);
    // the same text is this very save, whose answer was lost
    if (!newest || isSaved(newest, body)) return body;
    const now = partsOf(formBody(startDraft(page, newest)));
    const { title, ...spec } = lay(changedFields(known, partsOf(body)), now, known);
    return { ...body, title, spec };
  };

  const save = useAction(
    async (body: EvalFormBody) => {
      const reply = await post(await overNewest(body));
      // at once: from here on leaving loses nothing
      if (reply) setChanged(false);
      setDone(reply !== null);
      return reply;
    },
    {
      invalidate: PATHS,
      isForm: !!form,
      onSuccess: (reply) => {
        if (!reply) return;
        toast(reply.message);
        letGo();
        close();
      },
    },
  );
  const letGo = useLeaveGuard(isChanged, UNSAVED, { saving: save.isPending });
  useTypedOutlivesApp({
    name: `eval-form-${form?.code ?? ''}`,
    isChanged,
    typed: () => ({ begun, draft, sent: post.open() }),
    putBack({ sent, ...left }) {
      const saved = (body: EvalFormBody) => page.forms.find((one) => isSaved(one, body));
      const arrived = sent && saved(sent.input);
      // what was typed is over the own save, no colleague's, and that took along what colleagues had changed
      const begun = arrived ? startDraft(page, arrived) : left.begun;
      const lastId = Math.max(begun.lastId, left.draft.lastId);
      const draft = { ...begun, ...changedFields(left.begun, left.draft), lastId };
      // saved, though the app didn't live to hear it
      if (saved(formBody(draft))) return;
      if (!arrived) post.reopen(sent);
      putBack({ begun, draft });
      setChanged(true);
    },
  });
  const isBusy = save.isPending || isDone;
  // once it is saved, the list holds the new form itself
  const isRetired = !!form && !page.forms.some(({ code }) => code === form.code);
  // one that came back after the app was ended may have been saved by then
  const clash = draft.code || isBusy ? undefined : page.forms.find((one) => combo(one) === combo(draft));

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
