import { useRef, useState } from 'react';
import { AppState } from 'react-native';
import { type ApiError, sessionNumber } from '@/core/client';
import { useDoneToast } from '@/core/done';
import { probe, refreshBriefly } from '@/core/reads';
import { useLastWord, useToast } from '@/core/toast';
import { RECORD_PATHS } from '@/services/refreshes';
import { useUser } from '@/services/session';
import { refetchDefs } from '../definitions';
import { holdsAttachments } from '../fields';
import { findingOf } from './findingOf';
import { kickRecords, queueRecord, recordsOutbox } from './outbox';
import { recordLabel } from './recordLabel';
import type { RecordFormHandle } from './types';

/** Said when a form with uploads can't go out: it doesn't wait on the phone. */
export const ATTACH_OFFLINE =
  'این فرم پیوست دارد و بدون اینترنت در صف ارسال نمی‌ماند؛ فرم همین‌جا می‌ماند، با برگشتن اینترنت دوباره «ثبت» را بزنید.';

const SLOW = 'روی گوشی ثبت شد؛ اینترنت کند است و فرستادن آن ادامه دارد.';
const QUEUED = 'بدون اینترنت؛ در صف ارسال ماند و با برگشتن اینترنت فرستاده می‌شود.';
export const SESSION_ENDED =
  'نشست شما پایان یافته است؛ این مورد در صف ارسال ماند و پس از ورود دوباره فرستاده می‌شود.';
const NOT_KEPT = 'روی گوشی ذخیره نشد؛ فرم را نبندید و دوباره تلاش کنید.';
const IN_MEMORY =
  'پاسخ سرور نرسید و روی گوشی جا نبود؛ تا رسیدن پاسخ، برنامه را نبندید و فضای گوشی را خالی کنید.';

/** So long the form waits for the server. After that the user goes on, and so does the sending. */
const LONGEST_MS = 20_000;

/** Android may end an app that is put away: a form that nobody looks at counts as left. */
const isInFront = (s: RecordFormHandle) => s.isOpen() && AppState.currentState !== 'background';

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
  const [busy, setBusy] = useState(false);

  function showRefusal(s: RecordFormHandle, refusal: ApiError) {
    const { status, code, message } = refusal;
    const finding = findingOf(refusal);
    const isUnknown = !!finding && !s.hasPlaceFor(finding.key);
    if (status === 404 || (status === 409 && code === 'retired') || isUnknown) {
      s.wantNewest();
      void refetchDefs();
    }
    // a refusal of the record as a whole leaves standing what was found before: nobody has changed that since
    if (finding) s.setServer(finding);
    if (!finding || !s.isOpen()) toast(message, 'red');
  }

  /** Written down first: whatever becomes of line and app, the record isn't lost. */
  async function sendOnce(s: RecordFormHandle): Promise<SendResult> {
    const confirmed = s.confirmed();
    if (!s.type || !confirmed) return false;
    // of this moment: the answer may come under another account, or in the other mode
    const session = sessionNumber();
    const label = recordLabel(s.type, confirmed.form);
    const queued = await queueRecord({ ...confirmed, user: user.id, mode: s.mode, label });
    const outcome = await recordsOutbox.sendNow(user.id, queued.id, LONGEST_MS, session);

    if ('reply' in outcome) {
      doneToast(outcome.reply);
      await refreshBriefly(RECORD_PATHS);
      kickRecords();
      return 'sent';
    }
    const failure = outcome.failure as ApiError;
    if (!outcome.waits) {
      if (isInFront(s)) {
        await queued.undo();
        showRefusal(s, failure);
        return false;
      }
      // whoever has left the form finds the record among those that wait: it can be mended there
      toast(`${label} فرستاده نشد: ${failure.message}`.trim(), 'red');
      return 'queued';
    }
    const isKept = await queued.isKept;
    const isOver = sessionNumber() !== session;
    const holdsFiles = holdsAttachments(s.type.spec, confirmed.form.raw, s.shown);
    // what may have arrived goes out again as it is; the rest can stay in its form
    const canStay = isInFront(s) && !isOver && !outcome.asked;
    if (canStay && (!isKept || holdsFiles) && (await queued.undo())) {
      toast(isKept ? ATTACH_OFFLINE : NOT_KEPT, isKept ? 'amber' : 'red');
      probe();
      return false;
    }
    if (!isKept) lastWord(IN_MEMORY, 'red');
    else if (failure.status === 401 || isOver) lastWord(SESSION_ENDED, 'amber');
    else toast(outcome.isGoing ? SLOW : QUEUED, 'amber');
    return 'queued';
  }

  const send = async (s: RecordFormHandle): Promise<SendResult> => {
    if (isSending.current) return false;
    isSending.current = true;
    setBusy(true);
    return sendOnce(s).finally(() => {
      isSending.current = false;
      setBusy(false);
    });
  };
  return { send, busy };
}
