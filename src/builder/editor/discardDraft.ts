import { ApiError, api } from '@/core/client';
import type { DoneReply } from '@/core/done';
import { asSeen } from '@/core/newest';
import type { TypeDetail } from '../TypeDetail';
import { typePath } from '../typePath';

export interface Discarded extends DoneReply {
  /** Whether the type itself is gone. Left out where that follows from what the editor shows. */
  isGone?: boolean;
}

/** A colleague was quicker, which leaves nothing to do. */
const ifFound = (isGone: boolean) => (error: unknown) => {
  if (!(error instanceof ApiError) || error.status !== 404) throw error;
  const what = isGone ? 'این نوع را کنار گذاشته است' : 'این پیش‌نویس را کنار گذاشته یا منتشر کرده است';
  return { message: `همکار شما زودتر ${what}.`, isGone };
};

/** Discards the saved draft that the editor shows, and never what a colleague has saved since. */
export async function discardDraft(one: TypeDetail): Promise<Discarded> {
  const { code } = one.type;
  const now = await asSeen({
    path: typePath(code),
    seen: one,
    // without any, the server has the word
    part: ({ draft }) => draft ?? one.draft,
    changed: 'همکار شما این پیش‌نویس را در این میان تغییر داده است، پس کنار گذاشته نشد.',
  }).catch(ifFound(true));
  if ('message' in now) return now;
  return api.delete<DoneReply>(typePath(code, 'draft')).catch(ifFound(false));
}
