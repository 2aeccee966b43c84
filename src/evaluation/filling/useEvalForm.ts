import { useNavigation } from 'expo-router';
import { useState } from 'react';
import { ApiError, api, whileItLasts } from '@/core/client';
import { useOneAtATime } from '@/core/controls';
import { type DoneReply, useDoneToast } from '@/core/done';
import { fa, jdate } from '@/core/format';
import { useLeaveGuard } from '@/core/navigation';
import { useConfirm } from '@/core/prompts';
import { fetchAgain, fetchOnce, useAction } from '@/core/reads';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import type { DoubleVisit } from '../DoubleVisit';
import type { EvaluationBody } from '../Evaluation';
import { type EvalScore, levelsOf, scoreOf } from '../scores';
import { evaluationBody, fromEval } from './answers';
import type { EvalFormHandle } from './EvalFormHandle';
import { EVAL_PATHS, visitPath } from './paths';
import { type EvalChanges, useAnswers } from './useAnswers';

const UNSAVED =
  'امتیاز‌ها و یادداشت‌های این ارزیابی ذخیره نشده است و از بین می‌رود؛ برای نگه داشتن آن «پیش‌نویس» را بزنید.';

const CHANGED =
  'فرم ارزیابی در این میان عوض شده است و امتیاز‌ها با فرم تازه حساب می‌شود؛ آن را ببینید و دوباره «ثبت نهایی» را بزنید.';

const DUE_UNREAD = 'سررسید پیگیری تاریخ درستی نیست؛ آن را به شکل ۱۴۰۵/۰۷/۰۱ بنویسید یا خالی بگذارید.';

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
  const navigation = useNavigation();
  const [open, setOpen] = useState(openAtFirst);
  const [done, setDone] = useState(false);
  const [showMissing, setShowMissing] = useState(false);
  const [isDueUnread, setDueUnread] = useState(false);
  const [dueFinding, setDueFinding] = useState<object>();
  const { a, isDirty: hasChanges, changes, markSaved, ...change } = useAnswers(fromEval(my_evaluation));
  const isDirty = hasChanges || isDueUnread;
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
        if (!body.final) return;
        setOpen(false);
        setDone(true);
      },
    },
  );
  const [isAsking, once] = useOneAtATime();
  const isFinal = isAsking || !!save.variables?.body.final;
  const saving = !isAsking && !save.isPending ? null : isFinal ? 'final' : 'draft';
  // taken out first: a typed text leaves the score as it is, and all that is drawn from it
  const { scores } = a;
  const score = form && scoreOf(form.spec, scores);
  useLeaveGuard(isDirty && !!form, UNSAVED, {
    title: 'کنار گذاشتن ارزیابی',
    // what was typed meanwhile isn't among it
    saving: save.isPending && save.variables?.made === changes,
    // the button that keeps the answers stands with the open form
    onStay: () => setOpen(true),
  });

  /** The server scores by its newest form: what the viewer is about to make final has to be made with that one. */
  async function isNewest(): Promise<boolean> {
    const page = await whileItLasts(fetchOnce<DoubleVisit>(visit, {}, 0));
    const { eval_form: newest, my_evaluation: mine } = page;
    // whoever has left meanwhile isn't asked over another page
    if (!navigation.isFocused()) return false;
    if (mine?.status === 'final') toast('ارزیابی شما پیش‌تر ثبت نهایی شده است.');
    else if (newest && (newest.code !== form?.code || newest.version !== form.version))
      toast(CHANGED, 'amber');
    else return true;
    return false;
  }
  const maySubmit = () =>
    isNewest().catch((error) => {
      toast(errorText(error), 'red');
      return false;
    });

  const post = (final: boolean) =>
    save.mutate(
      { body: evaluationBody(a, final), made: changes },
      {
        onError: (error) => {
          toast(errorText(error), 'red');
          // it is final already, the visit is gone, or the form asks for something else by now
          if (error instanceof ApiError && [409, 422].includes(error.status)) void fetchAgain(visit);
        },
      },
    );

  async function submit({ total, level, missing }: EvalScore) {
    setShowMissing(true);
    if (missing.length > 0) return;
    if (!(await maySubmit())) return;
    const followup = a.agreed.trim() && '؛ اقدام توافق‌شده به پیگیری‌های او اضافه می‌شود';
    const sure = await confirm(
      'ثبت نهایی ارزیابی',
      `امتیاز ${fa(total)} از ۱۰۰ (${level}). با ثبت نهایی، دابل ویزیت تأیید می‌شود و نتیجه برای ${v.rep?.name || 'مدرپ'} فرستاده می‌شود${followup}. پس از آن ارزیابی ویرایش نمی‌شود.`,
      'ثبت نهایی',
      'primary',
    );
    // the question may have stood there for long
    if (sure && (await maySubmit())) post(true);
  }

  const send = (final: boolean) => {
    if (!score) return;
    if (isDueUnread) {
      setDueFinding({});
      toast(DUE_UNREAD, 'amber');
    } else if (final) once(() => submit(score));
    else post(false);
  };

  return {
    d,
    form,
    open,
    done,
    setOpen,
    a,
    ...(saving === 'final' ? LOCKED : change),
    score,
    levels: levelsOf(form?.spec),
    dirty: isDirty,
    showMissing,
    setDueUnread,
    dueFinding,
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
