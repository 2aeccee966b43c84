import { shared } from '@/core/shared';

const offline = shared(false);
const returns = shared(0);
let answers = 0;

/** Told by every request: did the server answer? */
export function markNet(reached: boolean): void {
  const isBack = reached && offline.now();
  if (reached) answers += 1;
  offline.set(!reached);
  if (isBack) returns.set(returns.now() + 1);
}

/** How often the server has answered since the app started. */
export const answersSoFar = () => answers;

/** The server can't be reached, whatever the phone says about its network. */
export const isOffline = offline.now;

export const useOffline = offline.useNow;

/** Calls the listener whenever the server answers again; gives the function that removes it. */
export const onReconnect = returns.listen;
