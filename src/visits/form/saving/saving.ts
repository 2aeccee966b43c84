import { ApiError, api, currentMode, isOffline, sessionNumber } from '@/core/client';
import { localStampSeconds } from '@/core/format';
import { openPage } from '@/core/navigation';
import { refreshBriefly } from '@/core/reads';
import { type Shared, shared } from '@/core/shared';
import { errorText } from '@/core/status';
import { refetchDefs } from '@/records/definitions';
import { ATTACH_OFFLINE, SESSION_ENDED } from '@/records/form';
import { deleteUploads, drafts, kickOutbox } from '@/visits/drafts';
import {
  ownHoldsAttachments,
  recordPart,
  savedVisit,
  VISIT_PATHS,
  type VisitProof,
  type VisitReply,
  visitBody,
  visitRequest,
} from '@/visits/sending';
import { lateDay, type VisitFormState } from '@/visits/state';
import type { Around } from '../controller/surroundings';
import type { VisitForm } from '../controller/visitForm';
import type { ReportFiles } from '../files/reportFiles';
import { type Terms, termsOf } from '../files/uploads';
import { saveFault } from './checks';
import { visitProof } from './visitProof';

const QUEUED =
  'اینترنت در دسترس نیست؛ ویزیت در «صف ارسال» ماند و با برگشتن اینترنت، با همین زمان و موقعیت فرستاده می‌شود.';
const NOT_KEPT = 'ویزیت روی گوشی ذخیره نشد؛ فضای گوشی را بررسی کنید و دوباره «ثبت ویزیت» را بزنید.';

/** Without an answer by then the visit waits on the phone: the server knows it by its client id if it has come. */
const POST_MS = 60_000;

/** One save, from the tap to its end: it belongs to the account, mode and visit with which it began. */
interface Save extends Terms {
  draftId: string;
  at: number;
  proof: VisitProof;
  reason: string;
}

export interface Saving {
  save(): Promise<void>;
  busy: Shared<boolean>;
}

export function saving(form: VisitForm, around: Around, files: ReportFiles): Saving {
  const busy = shared(false);

  const record = (s: VisitFormState) => recordPart(around().type, s.own, s.absent);

  /** Tells the rep what is missing, and leads there. */
  function isReady(s: VisitFormState): boolean {
    const { data, ownIssues, toast, showReview, touchOwn } = around();
    const fault = saveFault(s, { earliest: data?.min_checkin, ownIssues, isCopying: files.isCopying() });
    if (!fault) return true;
    toast(fault.text, fault.tone);
    if (fault.asked) form.dispatch({ type: 'set', patch: { guessAsked: fault.asked } });
    if (fault.opens === 'review') showReview();
    if (fault.opens === 'own') touchOwn(ownIssues.map(({ key }) => key));
    return false;
  }

  async function queue(save: Save, hasEnded = false): Promise<void> {
    const { s } = form.now();
    const { where, placeId, fixAt } = save.proof;
    const facts = {
      recordedAt: s.offline?.recordedAt ?? localStampSeconds(save.at),
      where,
      placeId,
      fixAt,
      reason: save.reason,
      record: record(s),
    };
    const isKept = await drafts.queueDraft(save.user, save.draftId, { ...s, offline: facts }, save.mode);
    if (drafts.isRemoved(save.user, save.draftId)) return;
    if (!isKept) return around().toast(NOT_KEPT, 'red');
    if (hasEnded) around().lastWord(SESSION_ENDED, 'amber');
    else around().toast(QUEUED, 'amber');
    form.reset();
    kickOutbox();
  }

  /** Asks for the reason that the server would ask for, while the rep still knows it. */
  async function queueAsking(save: Save): Promise<void> {
    const { s } = form.now();
    // nobody is there to answer, and as a draft the visit would be thrown away
    if (sessionNumber() !== save.session) return queue(save);
    const { toast, type, askReason } = around();
    if (ownHoldsAttachments(type, s.own, s.absent)) return toast(ATTACH_OFFLINE, 'amber');
    if (save.reason || s.vtype !== 'in_person') return queue(save);
    const ask = async (title: string, hint: string) => {
      const reason = await askReason(title, hint);
      if (reason) await queue({ ...save, reason });
    };
    if (lateDay(s))
      return ask(
        'علت ثبت با تأخیر',
        'این ویزیت برای روزی پیش از امروز ثبت می‌شود (ثبت با تأخیر)؛ علت را بنویسید.',
      );
    if (!save.proof.where)
      return ask(
        'علت نبود موقعیت',
        'موقعیتی از محل این ویزیت ثبت نشده است؛ علت را بنویسید. طبق قواعد شرکت، ویزیت برای تأیید مدیر ارسال یا خودکار پذیرفته می‌شود.',
      );
    return queue(save);
  }

  /** The visit is stored: whatever fails from here on doesn't change that. */
  async function finish(save: Save, { id, message, review, duplicate }: VisitReply): Promise<void> {
    const { s } = form.now();
    around().toast(message, review || duplicate ? 'amber' : 'green');
    if (s.absent) deleteUploads(s, api.with({ as: save.mode, session: save.session }));
    await drafts.removeDraft(save.user, save.draftId);
    if (sessionNumber() !== save.session) return;
    await refreshBriefly(VISIT_PATHS);
    const opens = around().isInFront();
    form.reset();
    if (opens && sessionNumber() === save.session) openPage(`/visit/${id}`);
  }

  async function post(save: Save): Promise<VisitReply> {
    const { s } = form.now();
    const { path, body } = visitRequest(visitBody(s, save.proof, save.reason), record(s), s.clientId);
    const server = api.with({ as: save.mode, session: save.session, timeout: POST_MS });
    return savedVisit(await server.post<VisitReply>(path, body));
  }

  /** The reason that the server wants; undefined for a failure that no reason mends. */
  function askFor(failure: ApiError, { proof }: Save): Promise<string | null> | undefined {
    const isFar = failure.code === 'reason_far';
    if (!isFar && failure.code !== 'reason_late') return undefined;
    const far = proof.where ? 'علت مغایرت موقعیت' : 'علت نبود موقعیت';
    const { title } = failure.data;
    const usual = isFar ? far : 'علت ثبت با تأخیر';
    return around().askReason(typeof title === 'string' ? title : usual, failure.message);
  }

  async function send(save: Save): Promise<void> {
    const outcome = await post(save).then(
      (reply) => ({ reply }),
      (failure: unknown) => ({ failure }),
    );
    if ('reply' in outcome) return finish(save, outcome.reply);
    const { failure } = outcome;
    if (!(failure instanceof ApiError)) return around().toast(errorText(failure), 'red');
    if (failure.status === 401) return queue(save, true);
    if (failure.status === 0 || failure.status === 408) return queueAsking(save);
    const asked = askFor(failure, save);
    if (asked) {
      const reason = await asked;
      return reason ? send({ ...save, reason }) : undefined;
    }
    if (failure.status === 404 || (failure.status === 409 && failure.code === 'retired')) void refetchDefs();
    around().toast(errorText(failure), 'red');
  }

  async function begin(s: VisitFormState): Promise<void> {
    const terms = termsOf(form.user, s.customer?.id ?? '', currentMode());
    const { draftId } = form.now();
    const at = Date.now();
    const save: Save = {
      ...terms,
      draftId,
      at,
      proof: await visitProof(s, around()),
      reason: s.offline?.reason ?? '',
    };
    await form.flush();
    if (!s.absent) {
      const { error, waits } = await files.sendWaiting(save);
      if (error) return around().toast(error, 'red');
      if (waits) return queueAsking(save);
    }
    return isOffline() ? queueAsking(save) : send(save);
  }

  return {
    busy,
    async save() {
      if (busy.now()) return;
      const { s } = form.now();
      if (!isReady(s)) return;
      busy.set(true);
      const release = form.hold();
      try {
        await begin(s);
      } finally {
        release();
        busy.set(false);
      }
    },
  };
}
