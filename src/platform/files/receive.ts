import { fetch } from 'expo/fetch';

/**
 * Reads what an address sends, piece by piece. The phone's own downloads give up after ten seconds without a
 * byte, and a report takes the server longer: here the limit is the caller's.
 */
export async function receive(
  address: string,
  headers: Record<string, string>,
  patience: number,
  take: (bytes: Uint8Array<ArrayBuffer>) => void,
): Promise<void> {
  const control = new AbortController();
  const silence = new Promise<never>((_, reject) => {
    control.signal.addEventListener('abort', () => reject(new Error('no answer')));
  });
  let timer: ReturnType<typeof setTimeout> | undefined;
  const inTime = <T>(step: Promise<T>): Promise<T> => {
    clearTimeout(timer);
    timer = setTimeout(() => control.abort(), patience);
    return Promise.race([step, silence]);
  };

  try {
    const answer = await inTime(fetch(address, { headers, credentials: 'omit', signal: control.signal }));
    if (!answer.ok) throw new Error(`status ${answer.status}`);
    const reader = answer.body?.getReader();
    let received = 0;
    while (reader) {
      const { done, value } = await inTime(reader.read());
      if (done) break;
      take(value);
      received += value.length;
    }
    // Android reports a connection that breaks right after the headers as the end of the answer.
    if (received < Number(answer.headers.get('content-length'))) throw new Error('cut off');
  } catch (failure) {
    control.abort();
    throw failure;
  } finally {
    clearTimeout(timer);
  }
}
