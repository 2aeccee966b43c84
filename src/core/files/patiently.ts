const AGAIN_AFTER_MS = [100, 400];

/** The phone may fail to read something once, and read it well a moment later. */
export async function patiently<T>(read: () => Promise<T>): Promise<T> {
  for (const wait of AGAIN_AFTER_MS) {
    try {
      return await read();
    } catch {
      await new Promise((done) => setTimeout(done, wait));
    }
  }
  return read();
}
