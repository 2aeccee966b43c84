import { ApiError, sessionNumber } from '@/core/client';

/**
 * Opens the reason sheet: the typed reason, null when it was closed, undefined when its screen isn't in front and
 * nobody can be asked. It is the `ask` of `useReasonPrompt`.
 */
export type AskReason = (title: string, hint?: string) => Promise<string | null | undefined>;

interface ReasonWanted {
  /** Whether a refusal asks for a reason: the one of a week that has begun, if not given. */
  asks?: (refusal: ApiError) => boolean;
  /** What the question is called, where the server may word it. */
  titleOf?: (refusal: ApiError) => string;
  /** What stands under the title: the server's words, if not given. */
  hint?: (refusal: ApiError) => string;
}

const isLocked = ({ code }: ApiError) => code === 'locked';

/**
 * Runs a change that the server may want a reason for. Null when the user gave none: then nothing was changed. When he
 * can't be asked any more, and when the server refuses the reason too, the refusal is passed on as any other failure.
 */
export async function withReason<Reply>(
  call: (reason?: string) => Promise<Reply>,
  ask: AskReason,
  title = 'علت تغییر',
  { asks = isLocked, titleOf, hint = ({ message }) => message }: ReasonWanted = {},
): Promise<Reply | null> {
  const session = sessionNumber();
  try {
    return await call();
  } catch (error) {
    if (!(error instanceof ApiError) || !asks(error) || sessionNumber() !== session) throw error;
    const reason = await ask(titleOf?.(error) || title, hint(error));
    if (reason === undefined) throw error;
    return reason ? await call(reason) : null;
  }
}
