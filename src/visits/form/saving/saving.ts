import { Keyboard } from 'react-native';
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
import { saveFault } from '../controller/checks';
import type { Around } from '../controller/surroundings';
import type { VisitForm } from '../controller/visitForm';
import type { ReportFiles } from '../files/reportFiles';
import { type Terms, termsOf } from '../files/uploads';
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

/** Another session or mode has begun: the form is gone, and as a draft the visit would be thrown away. */
const isLeft = ({ session, mode }: Save) => sessionNumber() !== session || currentMode() !== mode;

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

  async function queue(save: Save): Promise<void> {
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
    if (sessionNumber() !== save.session) around().lastWord(SESSION_ENDED, 'amber');
    else around().toast(QUEUED, 'amber');
    form.reset();
    kickOutbox();
  }

  /** Goes on with the rep's reason. Without one the visit stays on the form, for as long as there is one. */
  async function asking(save: Save, title: string, hint: string, goOn: typeof queue): Promise<void> {
    const reason = await around().askReason(title, hint);
    if (reason) return goOn({ ...save, reason });
    if (isLeft(save)) return queue(save);
  }

  /** Asks for the reason that the server would ask for, while the rep still knows it. */
  async function queueAsking(save: Save): Promise<void> {
    const { s } = form.now();
    if (isLeft(save)) return queue(save);
    const { toast, type } = around();
    if (ownHoldsAttachments(type, s.own, s.absent)) return toast(ATTACH_OFFLINE, 'amber');
    if (save.reason || s.vtype !== 'in_person') return queue(save);
    if (lateDay(s))
      return asking(
        save,
        'علت ثبت با تأخیر',
        'این ویزیت برای روزی پیش از امروز ثبت می‌شود (ثبت با تأخیر)؛ علت را بنویسید.',
        queue,
      );
    if (!save.proof.where)
      return asking(
        save,
        'علت نبود موقعیت',
        'موقعیتی از محل این ویزیت ثبت نشده است؛ علت را بنویسید. طبق قواعد شرکت، ویزیت برای تأیید مدیر ارسال یا خودکار پذیرفته می‌شود.',
        queue,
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

  /** Names the reason that the server wants; undefined for a failure that no reason mends. */
  function wantedReason({ code, data }: ApiError, { proof }: Save): string | undefined {
    const isFar = code === 'reason_far';
    if (!isFar && code !== 'reason_late') return undefined;
    const far = proof.where ? 'علت مغایرت موقعیت' : 'علت نبود موقعیت';
    if (typeof data.title === 'string') return data.title;
    return isFar ? far : 'علت ثبت با تأخیر';
  }

  async function send(save: Save): Promise<void> {
    const outcome = await post(save).then(
      (reply) => ({ reply }),
      (failure: unknown) => ({ failure }),
    );
    if ('reply' in outcome) return finish(save, outcome.reply);
    const { failure } = outcome;
    if (!(failure instanceof ApiError)) return around().toast(errorText(failure), 'red');
    // what the server refuses is refused in the queue too, where it can be mended
    if (failure.status === 401 || isLeft(save)) return queue(save);
    if (failure.status === 0 || failure.status === 408) return queueAsking(save);
    const wanted = wantedReason(failure, save);
    if (wanted !== undefined) return asking(save, wanted, failure.message, send);
    if (failure.status === 404 || (failure.status === 409 && failure.code === 'retired')) void refetchDefs();
    around().toast(errorText(failure), 'red');
  }

  async function begin(s: VisitFormState): Promise<void> {
    const terms = termsOf(form.user, s.customer?.id ?? '', currentMode());
    const { draftId } = form.now();
    const at = Date.now();
    // without a type nothing tells the server that a visit comes again
    if (!around().type && !isOffline()) await refetchDefs();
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
      const { s, holds } = form.now();
      // a recording that has just been begun holds the visit too; of files that are being copied the rep is told
      if (busy.now() || (holds > 0 && !files.isCopying())) return;
      if (!isReady(s)) return;
      busy.set(true);
      // what is typed from now on wouldn't go along
      Keyboard.dismiss();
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
