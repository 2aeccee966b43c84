import { ApiError, itemMode, meansWait, noAnswer } from '@/core/client';
import { localStampSeconds } from '@/core/format';
import { type OutboxRules, outbox, phoneFault } from '@/core/outbox';
import { errorText } from '@/core/status';
import { defsNow, refetchDefs } from '@/records/definitions';
import type { CustomerRef } from '@/services/customers';
import {
  arrivedBefore,
  formType,
  recordPart,
  savedVisit,
  timesAtServer,
  type VisitReply,
  visitBody,
  visitRequest,
  wantsReason,
} from '@/visits/sending';
import { type RecordPart, type VisitFormState, waitingItems } from '@/visits/state';
import { drafts } from './book';
import { deleteUploads } from './deleteUploads';
import { isOnForm } from './holder';
import { rememberStored } from './madeVisits';
import type { DraftEntry } from './types';
import { findSource, sendFile } from './uploads';

/** The phone's own refusal: like one of the server it says what to mend, and waiting won't help. */
const refusal = (text: string) => new ApiError(422, text);

const recordedAt = ({ s, at }: DraftEntry) => s.offline?.recordedAt ?? localStampSeconds(at);

/** Uploads the files that aren't on the server yet. One that goes up already isn't sent twice. */
async function sendFiles(book: typeof drafts, user: string, entry: DraftEntry, session: number) {
  const { s } = entry;
  const terms = { user, customer: s.customer?.id as CustomerRef, mode: itemMode(entry), session };
  // those that the form had begun may have arrived while another one went up
  const isWaiting = (key: string) =>
    waitingItems(book.entry(user, entry.id)?.s ?? s).some((item) => item.key === key);
  for (const item of waitingItems(s)) {
    if (!isWaiting(item.key)) continue;
    if (!(await findSource(s, item)))
      throw refusal(
        `فایل «${item.name}» روی گوشی پیدا نشد؛ ویزیت را باز کنید و آن را حذف یا دوباره اضافه کنید.`,
      );
    await sendFile(item.key, terms, book).catch((failure) => {
      if (meansWait(failure)) throw failure;
      throw refusal(`فایل «${item.name}» فرستاده نشد: ${errorText(failure)}`);
    });
  }
}

/**
 * For a visit that was recorded without the types: only as a record does the server know it again. None when the server
 * says that it has no types.
 */
async function recordNow(s: VisitFormState): Promise<RecordPart | null> {
  const defs = await defsNow();
  if (!defs) throw noAnswer('unreachable');
  const isDouble = s.vtype === 'in_person' && !s.absent && s.double;
  return recordPart(formType(defs, s.typeCode, isDouble), s.own, s.absent);
}

/** The visit's type has changed since the phone read it: what it asks now has to appear on the form. */
const isAboutType = (failure: unknown) =>
  failure instanceof ApiError &&
  (failure.status === 404 || ['retired', 'field'].includes(failure.code ?? ''));

/** A failure to look says nothing against the visit. */
const waitForAnswer = () => {
  throw noAnswer('unreachable');
};

/** How the visits of a book are sent: as the form would have sent them. */
export const waitingIn =
  (book: typeof drafts) =>
  (user: string): OutboxRules<DraftEntry, VisitReply> => ({
    ready: () => book.ready(user),
    queued: () =>
      book
        .entries(user)
        .filter(({ id, state }) => state === 'queued' && !isOnForm(user, id))
        .sort((a, b) => recordedAt(a).localeCompare(recordedAt(b))),
    find: (id) => book.entry(user, id),
    async take({ id }) {
      // opened or deleted meanwhile
      if (book.entry(user, id)?.state !== 'queued') return undefined;
      void book.patchDraft(user, id, { state: 'sending', error: undefined, code: undefined });
      return book.entry(user, id);
    },
    async send(entry, server) {
      if (!entry.s.customer)
        throw refusal('مشتری این ویزیت مشخص نیست؛ آن را باز کنید و مشتری را انتخاب کنید.');
      if (!entry.s.absent) await sendFiles(book, user, entry, server.session);
      const newest = () => book.entry(user, entry.id)?.s ?? entry.s;
      // without a record part it went where no client id tells a repeat
      const isUntold = entry.asked && !entry.s.offline?.record;
      const known = isUntold && (await arrivedBefore(entry.s, entry.at, server).catch(waitForAnswer));
      if (known) return known;
      const post = async () => {
        const record = newest().offline?.record ?? (await recordNow(newest()));
        // written down, so that a repeat is the same request
        if (record) await book.setRecord(user, entry.id, record);
        const s = newest();
        const { where = null, placeId = null, fixAt = null, reason } = s.offline ?? {};
        const report = visitBody(s, { where, placeId, fixAt }, reason);
        const timed = { ...report, ...timesAtServer(report, s.offline ?? {}) };
        const { path, body } = visitRequest(timed, record, s.clientId);
        return savedVisit(await server.post<VisitReply>(path, body));
      };
      const given = newest().offline?.reason;
      const reply = await post().catch((failure) => {
        // the rep has given the reason while the visit was on its way without it
        if (wantsReason(failure) && newest().offline?.reason !== given) return post();
        throw failure;
      });
      // where nobody was there, the visit carries no files
      if (entry.s.absent) deleteUploads(newest(), server);
      return reply;
    },
    asks: ({ id }) => book.markAsked(user, id),
    async sent(entry) {
      await rememberStored(user, entry);
      return book.removeDraft(user, entry.id);
    },
    waits: ({ id }, failure) => book.patchDraft(user, id, { state: 'queued', error: phoneFault(failure) }),
    refused({ id }, failure) {
      if (isAboutType(failure)) void refetchDefs();
      return book.patchDraft(user, id, {
        state: 'refused',
        asked: undefined,
        error: errorText(failure),
        code: failure instanceof ApiError ? failure.code : undefined,
      });
    },
  });

export const visitOutbox = outbox(waitingIn(drafts));

/** Sends the visits that wait, if that may succeed; by force also while the server can't be reached. */
export const kickOutbox = (force = false): void => visitOutbox.kick(force);
