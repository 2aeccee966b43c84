import { api, leavesOpen, sessionNumber } from '@/core/client';
import type { DoneReply } from '@/core/done';

const LOOK_MS = 10_000;

const MADE: DoneReply = { message: 'ذخیره شده است؛ فقط پاسخ سرور نرسیده بود.' };

/**
 * For changes that do no harm when they are sent twice: after a lost answer, `address` tells whether the change was made
 * all the same. Only then may the user hear so.
 */
export async function madeAnyway<Answer>(
  sent: Promise<DoneReply>,
  address: string,
  isMade: (answer: Answer) => boolean,
): Promise<DoneReply> {
  const session = sessionNumber();
  try {
    return await sent;
  } catch (failure) {
    if (!leavesOpen(failure)) throw failure;
    const look = api.with({ session }).get<Answer>(address, {}, LOOK_MS);
    if (await look.then(isMade).catch(() => false)) return MADE;
    throw failure;
  }
}
