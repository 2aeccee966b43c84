import { currentMode, type Mode, serverNow, sessionNumber } from '@/core/client';
import { localStampSeconds } from '@/core/format';
import { openPage } from '@/core/navigation';
import { type Outcome, phoneFault } from '@/core/outbox';
import { refreshBriefly } from '@/core/reads';
import { type Shared, shared } from '@/core/shared';
import { errorText } from '@/core/status';
import { ATTACH_OFFLINE, SESSION_ENDED } from '@/records/form';
import { drafts, visitOutbox } from '@/visits/drafts';
import {
  NO_PROOF,
  ownHoldsAttachments,
  recordPart,
  VISIT_PATHS,
  type VisitProof,
  type VisitReply,
  wantsReason,
} from '@/visits/sending';
import { lateDay, type VisitFormState } from '@/visits/state';
import { saveFault } from '../controller/checks';
import type { Around } from '../controller/surroundings';
import type { VisitForm } from '../controller/visitForm';
import type { ReportFiles } from '../files/reportFiles';
import { visitProof } from './visitProof';

const QUEUED =
  'اینترنت در دسترس نیست؛ ویزیت در «صف ارسال» ماند و با برگشتن اینترنت، با همین زمان و موقعیت فرستاده می‌شود.';
const SLOW = 'ویزیت روی گوشی ثبت شد؛ اینترنت کند است و فرستادن آن ادامه دارد.';
const NOT_KEPT = 'ویزیت روی گوشی ذخیره نشد؛ فضای گوشی را بررسی کنید و دوباره «ثبت ویزیت» را بزنید.';
const IN_MEMORY =
  'ویزیت فرستاده شد ولی پاسخ سرور نرسید، و روی گوشی جا نبود؛ تا رسیدن پاسخ، برنامه را نبندید و فضای گوشی را خالی کنید.';

/** So long the form waits for files and visit together. After that the rep goes on, and so does the sending. */
const LONGEST_MS = 20_000;

/** One save, from the tap to its end: it belongs to the account, mode and visit with which it began. */
interface Save {
  draftId: string;
  mode: Mode;
  session: number;
  at: number;
  proof: VisitProof;
  reason: string;
}

/** Another session or mode has begun: the form is gone. */
const isLeft = ({ session, mode }: Save) => sessionNumber() !== session || currentMode() !== mode;

/** What is known of a visit that waits. */
type Unanswered = Extract<Outcome<VisitReply>, { asked: boolean }>;

/** Title and hint of a question. */
type Question = [title: string, hint: string];

export interface Saving {
  save(): Promise<void>;
  busy: Shared<boolean>;
}

export function saving(form: VisitForm, around: Around, files: ReportFiles): Saving {
  const { user } = form;
  const busy = shared(false);

  /** Tells the rep what is missing, and leads there. */
  function isReady(s: VisitFormState): boolean {
    const { data, ownIssues, toast, showReview, showOwn } = around();
    const fault = saveFault(s, { earliest: data?.min_checkin, ownIssues, isCopying: files.isCopying() });
    if (!fault) return true;
    toast(fault.text, fault.tone);
    if (fault.asked) form.dispatch({ type: 'set', patch: { guessAsked: fault.asked } });
    if (fault.opens === 'review') showReview();
    if (fault.opens === 'own') showOwn(ownIssues);
    return false;
  }

  /** Back on the form as it is there: only what the server can't have may be changed. */
  const takeBack = ({ draftId }: Save, error?: string) => drafts.takeBack(user, draftId, form.now().s, error);

  /** The reason that the server would ask for, while the rep still knows it. */
  function missingReason({ reason, proof }: Save, s: VisitFormState): Question | undefined {
    if (reason || s.vtype !== 'in_person') return undefined;
    if (lateDay(s))
      return [
        'علت ثبت با تأخیر',
        'این ویزیت برای روزی پیش از امروز ثبت می‌شود (ثبت با تأخیر)؛ علت را بنویسید.',
      ];
    if (proof.where) return undefined;
    return [
      'علت نبود موقعیت',
      'موقعیتی از محل این ویزیت ثبت نشده است؛ علت را بنویسید. طبق قواعد شرکت، ویزیت برای تأیید مدیر ارسال یا خودکار پذیرفته می‌شود.',
    ];
  }

  /** No answer yet: the visit goes out by itself. One that can't have arrived may still stay on the form. */
  async function wait(save: Save, { failure, asked, isGoing }: Unanswered): Promise<void> {
    const { draftId, session } = save;
    const isKept = await drafts.isWritten(user);
    const { toast, lastWord, type, askReason } = around();
    if (sessionNumber() !== session)
      return isKept ? lastWord(SESSION_ENDED, 'amber') : lastWord(IN_MEMORY, 'red');
    const { s } = form.now();
    if (!isLeft(save) && !asked && (!isKept || ownHoldsAttachments(type, s.own, s.absent))) {
      await takeBack(save);
      return isKept ? toast(ATTACH_OFFLINE, 'amber') : toast(NOT_KEPT, 'red');
    }
    const question = isLeft(save) ? undefined : missingReason(save, s);
    const reason = question && (await askReason(...question));
    if (reason) await drafts.giveReason(user, draftId, reason);
    // the question also ends without an answer when the form goes: then the visit waits without a reason
    else if (question && !asked && !isLeft(save)) return takeBack(save);
    const state = drafts.entry(user, draftId)?.state;
    // of one that has met its end while the question was open the queue has told
    if (!state || state === 'refused') return;
    if (!isKept) toast(IN_MEMORY, 'red');
    else toast(phoneFault(failure) ?? (isGoing ? SLOW : QUEUED), 'amber');
  }

  /** The visit is stored: whatever fails from here on doesn't change that. */
  async function finish({ session }: Save, { id, message, review, duplicate }: VisitReply): Promise<void> {
    around().toast(message, review || duplicate ? 'amber' : 'green');
    await refreshBriefly(VISIT_PATHS);
    const opens = around().isInFront();
    form.reset();
    if (opens && sessionNumber() === session) openPage(`/visit/${id}`);
  }

  /** Names the reason that the server wants; undefined for a failure that no reason mends. */
  function wantedReason(failure: unknown, { proof }: Save): string | undefined {
    if (!wantsReason(failure)) return undefined;
    const { code, data } = failure;
    if (typeof data.title === 'string') return data.title;
    if (code === 'reason_late') return 'علت ثبت با تأخیر';
    return proof.where ? 'علت مغایرت موقعیت' : 'علت نبود موقعیت';
  }

  async function refused(save: Save, failure: unknown): Promise<void> {
    const text = errorText(failure);
    // it stays among those that wait, where it can be mended
    if (isLeft(save)) return around().lastWord(text, 'red');
    await takeBack(save, text);
    const wanted = wantedReason(failure, save);
    if (wanted !== undefined) {
      const reason = await around().askReason(wanted, text);
      return reason ? send({ ...save, reason }) : undefined;
    }
    around().toast(text, 'red');
  }

  /** From here on the visit is recorded, whatever becomes of line, app and phone. */
  function write({ draftId, at, proof, reason, mode }: Save): Promise<boolean> {
    const { s } = form.now();
    const offline = {
      recordedAt: s.offline?.recordedAt ?? localStampSeconds(at),
      isServerTime: s.offline ? s.offline.isServerTime : serverNow() !== undefined,
      savedAt: s.offline ? s.offline.savedAt : at,
      ...proof,
      reason,
      record: recordPart(around().type, s.own, s.absent),
    };
    return drafts.queueDraft(user, draftId, { ...s, offline }, mode);
  }

  async function send(save: Save): Promise<void> {
    const { draftId, session } = save;
    await write(save);
    const outcome = await visitOutbox.sendNow(user, draftId, LONGEST_MS, session);
    if ('reply' in outcome) return finish(save, outcome.reply);
    return outcome.waits ? wait(save, outcome) : refused(save, outcome.failure);
  }

  return {
    busy,
    async save() {
      const { s, holds, draftId } = form.now();
      // a recording that has just been begun holds the visit too; of files that are being copied the rep is told
      if (busy.now() || (holds > 0 && !files.isCopying())) return;
      if (!isReady(s)) return;
      busy.set(true);
      const release = form.hold();
      const begun: Save = {
        ...{ draftId, mode: currentMode(), session: sessionNumber(), at: Date.now() },
        ...{ proof: NO_PROOF, reason: s.offline?.reason ?? '' },
      };
      try {
        // the phone may take a second to say where it is; one that was recorded before stands in the book
        if (!s.offline) void write(begun);
        await send({ ...begun, proof: await visitProof(s, around()) });
      } finally {
        release();
        busy.set(false);
      }
    },
  };
}
