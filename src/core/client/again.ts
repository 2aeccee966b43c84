import { AppState } from 'react-native';
import { ApiError } from './ApiError';
import { leavesOpen } from './failures';
import { noAnswer } from './request';
import { sessionNumber } from './sessionNumber';

/** Repeats a call after 1, 2, 4 and 8 s; no try goes out once the session that it works for is over. */
export async function retrying<T>(call: () => Promise<T>, tries = 5, session = sessionNumber()): Promise<T> {
  for (let tried = 1; ; tried++) {
    if (sessionNumber() !== session) throw noAnswer('stopped');
    try {
      return await call();
    } catch (error) {
      if (tried >= tries || !leavesOpen(error)) throw error;
    }
    await new Promise((done) => setTimeout(done, 1000 * 2 ** (tried - 1)));
  }
}

/** Android may cut a long call while the app is put away: it is sent once more when the app is back. */
export async function againWhenBack<T>(call: () => Promise<T>): Promise<T> {
  const session = sessionNumber();
  let away = AppState.currentState !== 'active';
  let back = () => {};
  const listening = AppState.addEventListener('change', (state) => {
    if (state === 'active') back();
    else away = true;
  });
  try {
    return await call();
  } catch (error) {
    if (!away || !(error instanceof ApiError) || error.status !== 0) throw error;
    if (AppState.currentState !== 'active') {
      await new Promise<void>((done) => {
        back = done;
      });
    }
    if (sessionNumber() !== session) throw error;
    return await call();
  } finally {
    listening.remove();
  }
}
