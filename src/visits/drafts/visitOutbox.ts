import { ApiError } from '@/core/client';
import { localStampSeconds } from '@/core/format';
import { outbox, type Sender, type Waiting } from '@/core/outbox';
import { errorText } from '@/core/status';
import { savedVisit, type VisitReply, visitBody, visitRequest } from '@/visits/sending';
import { waitingItems } from '@/visits/state';
import { drafts } from './book';
import { deleteUploads } from './deleteUploads';
import { dropFile, keptFile } from './keptFiles';
import type { DraftEntry } from './types';

/** The phone's own refusal: like one of the server it says what to mend, and waiting won't help. */
const refusal = (text: string) => new ApiError(422, text);

const recordedAt = ({ s, at }: DraftEntry) => s.offline?.recordedAt ?? localStampSeconds(at);

/** Uploads the files that wait, from their copies. What is uploaded is written down before its copy goes. */
async function sendFiles(book: typeof drafts, user: string, { id, s }: DraftEntry, server: Sender) {
  const customer = s.customer?.id ?? '';
  for (const item of waitingItems(s)) {
    const copy = await keptFile(item.key, item);
    const isClip = s.clips.some(({ key }) => key === item.key);
    const upload =
      copy &&
      (await server.upload(copy, customer, isClip ? 'voice' : '').catch((failure) => {
        // anything else means that the copy can't be read
        if (failure instanceof ApiError) throw failure;
        return null;
      }));
    if (!upload)
      throw refusal(
        `فایل «${item.name}» روی گوشی پیدا نشد؛ ویزیت را باز کنید و آن را حذف یا دوباره اضافه کنید.`,
      );
    if (await book.changeFile(user, item.key, { type: 'uploadDone', key: item.key, r: upload }))
      await dropFile(item.key);
  }
  return book.entry(user, id)?.s ?? s;
}

/** How the visits of a book are sent: as the form would have sent them. */
export const waitingIn =
  (book: typeof drafts) =>
  (user: string): Waiting<DraftEntry, VisitReply> => ({
    ready: () => book.ready(user),
    queued: () =>
      book
        .entries(user)
        .filter(({ state }) => state === 'queued')
        .sort((a, b) => recordedAt(a).localeCompare(recordedAt(b))),
    async take({ id }) {
      // opened or deleted meanwhile
      if (book.entry(user, id)?.state !== 'queued') return undefined;
      void book.patchDraft(user, id, { state: 'sending', error: undefined, code: undefined });
      return book.entry(user, id);
    },
    async send(entry, server) {
      if (!entry.s.customer)
        throw refusal('مشتری این ویزیت مشخص نیست؛ آن را باز کنید و مشتری را انتخاب کنید.');
      const s = entry.s.absent ? entry.s : await sendFiles(book, user, entry, server);
      const { where = null, placeId = null, fixAt = null, reason, record = null } = s.offline ?? {};
      const { path, body } = visitRequest(
        visitBody(s, { where, placeId, fixAt }, reason),
        record,
        s.clientId,
      );
      const reply = savedVisit(await server.post<VisitReply>(path, body));
      // where nobody was there, the visit carries no files
      if (s.absent) deleteUploads(s, server);
      return reply;
    },
    sent: ({ id }) => book.removeDraft(user, id),
    waits: ({ id }) => book.patchDraft(user, id, { state: 'queued' }),
    refused: ({ id }, failure) =>
      book.patchDraft(user, id, {
        state: 'refused',
        error: errorText(failure),
        code: failure instanceof ApiError ? failure.code : undefined,
      }),
  });

export const visitOutbox = outbox(waitingIn(drafts));

/** Sends the visits that wait, if that may succeed; by force also while the server can't be reached. */
export const kickOutbox = (force = false): void => visitOutbox.kick(force);
