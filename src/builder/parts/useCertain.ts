import { useRef } from 'react';
import { ApiError, api, leavesOpen, sessionNumber } from '@/core/client';
import type { TypeDetail } from '../TypeDetail';
import { typePath } from '../typePath';
import { wholeDetail } from '../whole';

interface Certain<Reply> {
  /** Given what the server holds, when that had to be looked up. */
  change: (now?: TypeDetail) => Promise<Reply>;
  /** Whether the type is as the change makes it. It has none when it is gone. */
  isMade: (now: TypeDetail | undefined) => boolean;
}

const ARRIVED = { message: 'انجام شد؛ فقط پاسخ سرور نرسیده بود.' };

/**
 * Makes a change of a type once: after a lost answer, and before the next try, it looks whether the change has
 * arrived. Otherwise whoever has just published would be told to do it all again.
 */
export function useCertain(code: string) {
  const isLost = useRef(false);

  async function stored(session: number): Promise<TypeDetail | undefined> {
    try {
      return wholeDetail(await api.with({ session }).get<TypeDetail>(typePath(code)));
    } catch (error) {
      if (error instanceof ApiError && error.status === 404) return undefined;
      throw error;
    }
  }

  return async <Reply>({ change, isMade }: Certain<Reply>): Promise<Reply | typeof ARRIVED> => {
    const session = sessionNumber();
    const now = isLost.current ? await stored(session) : undefined;
    if (isLost.current && isMade(now)) return ARRIVED;
    isLost.current = false;
    try {
      return await change(now);
    } catch (error) {
      if (!leavesOpen(error)) throw error;
      isLost.current = true;
      const arrived = await stored(session).then(isMade, () => false);
      if (!arrived) throw error;
      return ARRIVED;
    }
  };
}
