import { ApiError } from '@/core/client';

/** Opens the reason sheet: the typed reason, or null when it was closed. */
export type AskReason = (title: string, hint?: string) => Promise<string | null>;

/**
 * Runs a change that the server may want a reason for, because the week has begun. Null when none was given:
 * then nothing was changed.
 */
export async function withReason<Reply>(
  call: (reason?: string) => Promise<Reply>,
  ask: AskReason,
  title = 'علت تغییر',
): Promise<Reply | null> {
  try {
    return await call();
  } catch (error) {
    if (!(error instanceof ApiError) || error.code !== 'locked') throw error;
    const reason = await ask(title, error.message);
    return reason ? await call(reason) : null;
  }
}
