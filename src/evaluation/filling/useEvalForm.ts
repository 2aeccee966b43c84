import { useState } from 'react';
import { ApiError, api } from '@/core/client';
import { type DoneReply, useDoneToast } from '@/core/done';
import { fa, jdate } from '@/core/format';
import { useLeaveGuard } from '@/core/navigation';
import { useConfirm } from '@/core/prompts';
import { fetchAgain, useAction } from '@/core/reads';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import type { DoubleVisit } from '../DoubleVisit';
import type { EvaluationBody } from '../Evaluation';
import { levelsOf, scoreOf } from '../scores';
import { evaluationBody, fromEval } from './answers';
import type { EvalFormHandle } from './EvalFormHandle';
import { EVAL_PATHS, visitPath } from './paths';
import { type EvalChanges, useAnswers } from './useAnswers';

const UNSAVED =
  'امتیاز‌ها و یادداشت‌های این ارزیابی ذخیره نشده است و از بین می‌رود؛ برای نگه داشتن آن «پیش‌نویس» را بزنید.';

/** What is being submitted takes no more changes. */
const LOCKED = { patch: () => {}, setScore: () => {}, setNote: () => {} };

interface Sent {
  body: EvaluationBody;
  /** What the body was made from. */
  made: EvalChanges;
}

/** The evaluation of a double visit by its companion, for as long as the visit's page shows the same visit. */
export function useEvalForm(d: DoubleVisit, openAtFirst: boolean): EvalFormHandle {
  const { v, my_evaluation } = d;
  const form = (d.can_evaluate && d.eval_form) || null;
  const toast = useToast();
  const doneToast = useDoneToast();
  const confirm = useConfirm();
  const [open, setOpen] = useState(openAtFirst);
  const [showMissing, setShowMissing] = useState(false);
  const { a, isDirty, changes, markSaved, ...change } = useAnswers(fromEval(my_evaluation));
  const visit = visitPath(v.id);

  const save = useAction(
    async ({ body, made }: Sent) => {
      const reply = await api.post<DoneReply>(`${visit}/evaluation`, body);
      // at once: reading the screen anew can take a while, and fail
      markSaved(made);
      return reply;
    },
    {
      invalidate: EVAL_PATHS,
      queue: visit,
      onSuccess: (reply, { body }) => {
        doneToast(reply);
        if (body.final) setOpen(false);
      },
    },
  );
  const saving = !save.isPending ? null : save.variables?.body.final ? 'final' : 'draft';
  // taken out first: a typed text leaves the score as it is, and all that is drawn from it
  const { scores } = a;
  const score = form && scoreOf(form.spec, scores);
  useLeaveGuard(isDirty && !!form, UNSAVED, {
    title: 'کنار گذاشتن ارزیابی',
    // the button that keeps the answers stands with the open form
    onStay: () => setOpen(true),
  });

  const send = async (final: boolean) => {
    if (!score) return;
    if (final) {
      setShowMissing(true);
      if (score.missing.length > 0) return;
      const followup = a.agreed.trim() && '؛ اقدام توافق‌شده به پیگیری‌های او اضافه می‌شود';
      const sure = await confirm(
        'ثبت نهایی ارزیابی',
        `امتیاز ${fa(score.total)} از ۱۰۰ (${score.level}). با ثبت نهایی، دابل ویزیت تأیید می‌شود و نتیجه برای ${v.rep?.name || 'مدرپ'} فرستاده می‌شود${followup}. پس از آن ارزیابی ویرایش نمی‌شود.`,
        'ثبت نهایی',
        'primary',
      );
      if (!sure) return;
    }
    save.mutate(
      { body: evaluationBody(a, final), made: changes },
      {
        onError: (error) => {
          toast(errorText(error), 'red');
          // it is final already, or the visit is gone
          if (error instanceof ApiError && error.status === 409) void fetchAgain(visit);
        },
      },
    );
  };

  return {
    d,
    form,
    open,
    setOpen,
    a,
    ...(saving === 'final' ? LOCKED : change),
    score,
    levels: levelsOf(form?.spec),
    dirty: isDirty,
    showMissing,
    reveal: () => {
      setOpen(true);
      setShowMissing(true);
    },
    save: saving,
    send,
    sub: [form?.title, `نسخه ${fa(form?.version)}`, v.rep?.name || fa(v.rep_id), jdate(v.checkin, true)]
      .filter(Boolean)
      .join(' | '),
    reject: d.can_confirm ? v.id : null,
  };
}
