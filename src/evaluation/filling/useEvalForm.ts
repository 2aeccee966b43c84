import { useNavigation } from 'expo-router';
import { useEffect, useState } from 'react';
import { ApiError, api, whileItLasts } from '@/core/client';
import { useOneAtATime } from '@/core/controls';
import { type DoneReply, useDoneToast } from '@/core/done';
import { fa, jdate } from '@/core/format';
import { useLeaveGuard } from '@/core/navigation';
import { isSame, useStaying } from '@/core/newest';
import { useConfirm } from '@/core/prompts';
import { fetchAgain, readNewest, useAction } from '@/core/reads';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import { useTypedOutlivesApp } from '@/services/away';
import type { DoubleVisit } from '../DoubleVisit';
import { type EvalScore, levelsOf, scoreOf } from '../scores';
import { type EvalAnswers, evaluationBody, fromEval, isSameAnswers } from './answers';
import type { EvalFormHandle } from './EvalFormHandle';
import { EVAL_PATHS, visitPath } from './paths';
import { answersOver, type EvalChanges, isRecorded, notOverNewer, useAnswers } from './useAnswers';

const UNSAVED =
  'امتیاز‌ها و یادداشت‌های این ارزیابی ذخیره نشده است و از بین می‌رود؛ برای نگه داشتن آن «پیش‌نویس» را بزنید.';

const DROPS = 'امتیاز‌ها و یادداشت‌های این ارزیابی ثبت نشده است و از بین می‌رود.';

const CHANGED =
  'فرم ارزیابی در این میان عوض شده است و امتیاز‌ها با فرم تازه حساب می‌شود؛ آن را ببینید و دوباره «ثبت نهایی» را بزنید.';

const CONTINUED =
  'این ارزیابی در این میان روی گوشی دیگری ادامه یافته است؛ آن را ببینید و دوباره «ثبت نهایی» را بزنید.';

const DUE_UNREAD = 'سررسید پیگیری تاریخ درستی نیست؛ آن را به شکل ۱۴۰۵/۰۷/۰۱ بنویسید یا خالی بگذارید.';

/** What is being submitted takes no more changes. */
const LOCKED = { patch: () => {}, setScore: () => {}, setNote: () => {} };

interface Sent {
  final: boolean;
  /** As the viewer saw them. */
  answers: EvalAnswers;
  made: EvalChanges;
}

/** The evaluation of a double visit by its companion, for as long as the visit's page shows the same visit. */
export function useEvalForm(d: DoubleVisit, openAtFirst: boolean): EvalFormHandle {
  const { v } = d;
  const asked = (d.can_evaluate && d.eval_form) || null;
  const staying = useStaying(asked && { form: asked, draft: d.my_evaluation });
  const { form = null, draft = null } = staying.subject ?? {};
  const isOver = form !== null && staying.isGone;
  const toast = useToast();
  const doneToast = useDoneToast();
  const confirm = useConfirm();
  const navigation = useNavigation();
  const [open, setOpen] = useState(openAtFirst);
  const [done, setDone] = useState(false);
  const [showMissing, setShowMissing] = useState(false);
  const [isDueUnread, setDueUnread] = useState(false);
  const [dueFinding, setDueFinding] = useState<object>();
  const {
    a,
    isDirty: hasChanges,
    changes,
    markSent,
    markSaved,
    putBack,
    drop,
    ...change
  } = useAnswers(fromEval(draft));
  /** What goes out or has gone: the server may hold it, though no answer came or the page couldn't be read since. */
  const [sent, setSent] = useState<readonly EvalChanges[]>([]);
  const isDirty = hasChanges || isDueUnread;
  const visit = visitPath(v.id);
  const { onTyped } = staying;
  const wouldBeLost = isDirty && !isRecorded(d.my_evaluation, changes);
  useEffect(() => onTyped(wouldBeLost), [onTyped, wouldBeLost]);
  useTypedOutlivesApp({
    name: `evaluation-${v.id}`,
    isReady: form !== null && !isOver,
    isChanged: isDirty,
    typed: () => ({ changes, begun: fromEval(draft), sent }),
    goesUnder: true,
    putBack(left) {
      putBack(notOverNewer(left.changes, left.begun, fromEval(draft), left.sent));
      setOpen(true);
    },
  });
  const dropAll = () => {
    drop();
    setDueUnread(false);
    setOpen(false);
  };

  /** A draft may have been continued on another device. */
  const overNewest = async (made: EvalChanges) =>
    answersOver(fromEval((await readNewest<DoubleVisit>(visit)).my_evaluation), made);

  const save = useAction(
    async ({ final, answers, made }: Sent) => {
      const all = final ? answers : await overNewest(made);
      markSent(made);
      const reply = await api.post<DoneReply>(`${visit}/evaluation`, evaluationBody(all, final));
      // at once: reading the screen anew can take a while, and fail
      markSaved(made);
      return reply;
    },
    {
      invalidate: EVAL_PATHS,
      queue: visit,
      onSuccess: (reply, { final }) => {
        doneToast(reply);
        if (!final) return;
        setOpen(false);
        setDone(true);
      },
    },
  );
  const [isAsking, once] = useOneAtATime();
  const isFinal = isAsking || !!save.variables?.final;
  const saving = !isAsking && !save.isPending ? null : isFinal ? 'final' : 'draft';
  // taken out first: a typed text leaves the score as it is, and all that is drawn from it
  const { scores } = a;
  const score = form && scoreOf(form.spec, scores);
  useLeaveGuard(isDirty && !!form, isOver ? DROPS : UNSAVED, {
    title: 'کنار گذاشتن ارزیابی',
    // what was typed meanwhile isn't among it
    saving: save.isPending && isSame(save.variables?.made, changes),
    // the button that keeps the answers stands with the open form
    onStay: () => setOpen(true),
  });

  /** The server scores by its newest form: what the viewer is about to make final has to be made with that one. */
  async function isNewest(): Promise<boolean> {
    const page = await whileItLasts(readNewest<DoubleVisit>(visit));
    const { eval_form: newest, my_evaluation: mine } = page;
    // whoever has left meanwhile isn't asked over another page
    if (!navigation.isFocused()) return false;
    if (mine?.status === 'final') toast('ارزیابی شما پیش‌تر ثبت نهایی شده است.');
    // the page says so
    else if (!page.can_evaluate || !newest) return false;
    else if (newest.code !== form?.code || newest.version !== form.version) toast(CHANGED, 'amber');
    else if (!isSameAnswers(answersOver(fromEval(mine), changes), a)) toast(CONTINUED, 'amber');
    else return true;
    return false;
  }
  const maySubmit = () =>
    isNewest().catch((error) => {
      toast(errorText(error), 'red');
      return false;
    });

  const post = (final: boolean) => {
    // at once: the app may be put away while the newest draft is still read, and ended later
    setSent((before) => [...before, changes]);
    save.mutate(
      { final, answers: a, made: changes },
      {
        onError: (error) => {
          toast(errorText(error), 'red');
          // it is final already, the visit is gone, or the form asks for something else by now
          if (error instanceof ApiError && [409, 422].includes(error.status)) void fetchAgain(visit);
        },
      },
    );
  };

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

  const show = async (on: boolean) => {
    if (on || !isOver) setOpen(on);
    else if (await confirm('کنار گذاشتن ارزیابی', DROPS, 'کنار گذاشتن')) dropAll();
  };

  return {
    d,
    form,
    open: open || isOver,
    done,
    setOpen: show,
    over: isOver ? 'این دابل ویزیت دیگر منتظر ارزیابی شما نیست' : undefined,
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
    onReject: dropAll,
  };
}
