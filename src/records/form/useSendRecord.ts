import { useRef } from 'react';
import { ApiError, api, isOffline, type Mode, meansWait, sessionNumber } from '@/core/client';
import { useDoneToast } from '@/core/done';
import { probe, useAction } from '@/core/reads';
import { useLastWord, useToast } from '@/core/toast';
import { RECORD_PATHS } from '@/services/refreshes';
import { useUser } from '@/services/session';
import { refetchDefs } from '../definitions';
import { holdsAttachments } from '../fields';
import { findingOf } from './findingOf';
import { kickRecords, queueRecord, type RecordReply, type RecordToQueue } from './outbox';
import { recordLabel } from './recordLabel';
import type { RecordFormHandle, RecordPayload } from './types';

/** Said when a form with uploads can't go out: it doesn't wait on the phone. */
export const ATTACH_OFFLINE =
  'این فرم پیوست دارد و بدون اینترنت در صف ارسال نمی‌ماند؛ فرم همین‌جا می‌ماند، با برگشتن اینترنت دوباره «ثبت» را بزنید.';

const QUEUED = 'بدون اینترنت؛ در صف ارسال ماند و با برگشتن اینترنت فرستاده می‌شود.';
export const SESSION_ENDED =
  'نشست شما پایان یافته است؛ این مورد در صف ارسال ماند و پس از ورود دوباره فرستاده می‌شود.';
const NOT_KEPT = 'روی گوشی ذخیره نشد؛ فرم را نبندید و دوباره تلاش کنید.';

/** Without an answer by then the record waits on the phone: the server knows it by its id if it has come. */
const LONGEST_MS = 60_000;

/** `false`: the form stays, and says why. */
export type SendResult = 'sent' | 'queued' | false;

/** Sends a record form, or keeps the record on the phone until that is possible. */
export function useSendRecord(): { send: (s: RecordFormHandle) => Promise<SendResult>; busy: boolean } {
  const user = useUser();
  const toast = useToast();
  const lastWord = useLastWord();
  const doneToast = useDoneToast();
  /** One press, one record: set before anything is drawn. */
  const isSending = useRef(false);
  const post = useAction(
    ({ mode, body }: { mode: Mode; body: RecordPayload }) =>
      api.with({ as: mode, timeout: LONGEST_MS }).post<RecordReply>('/records', body),
    { invalidate: RECORD_PATHS },
  );

  /** Leaves the record on the phone. One with uploads stays in its form instead, for as long as there is one. */
  async function keep(s: RecordFormHandle, record: RecordToQueue, session: number, failure?: ApiError) {
    const hasForm = s.isOpen() && sessionNumber() === session;
    if (hasForm && holdsAttachments(s.type?.spec, record.form?.raw ?? {}, s.shown)) {
      toast(ATTACH_OFFLINE, 'amber');
      probe();
      return false;
    }
    if (!(await queueRecord(record))) {
      toast(NOT_KEPT, 'red');
      return false;
    }
    if (failure?.status === 401) lastWord(SESSION_ENDED, 'amber');
    else toast(QUEUED, 'amber');
    return 'queued';
  }

  function showRefusal(s: RecordFormHandle, refusal: ApiError) {
    const { status, code, message } = refusal;
    if (status === 404 || (status === 409 && code === 'retired')) void refetchDefs();
    const finding = findingOf(refusal);
    // in place of what it had found before
    s.setServer(finding);
    if (!finding || !s.isOpen()) toast(message, 'red');
  }

  async function sendOnce(s: RecordFormHandle): Promise<SendResult> {
    const confirmed = s.confirmed();
    if (!s.type || !confirmed) return false;
    // of this moment: the answer may come under another account, or in the other mode
    const session = sessionNumber();
    const record = {
      ...confirmed,
      user: user.id,
      mode: s.mode,
      label: recordLabel(s.type, confirmed.form),
    };
    if (isOffline()) return keep(s, record, session);

    const outcome = await post.mutateAsync(record).then(
      (reply) => ({ reply }),
      (failure: unknown) => ({ failure }),
    );
    if ('reply' in outcome) {
      if (outcome.reply.duplicate) toast(outcome.reply.message, 'amber');
      else doneToast(outcome.reply);
      kickRecords();
      return 'sent';
    }
    const failure = outcome.failure instanceof ApiError ? outcome.failure : undefined;
    if (!failure || meansWait(failure)) return keep(s, record, session, failure);
    // whoever has left the form finds the record among those that wait: it is refused there too, and can be mended
    if (!s.isOpen() && (await queueRecord(record))) {
      kickRecords();
      return 'queued';
    }
    showRefusal(s, failure);
    return false;
  }

  const send = async (s: RecordFormHandle): Promise<SendResult> => {
    if (isSending.current) return false;
    isSending.current = true;
    try {
      return await sendOnce(s);
    } finally {
      isSending.current = false;
    }
  };
  return { send, busy: post.isPending };
}
