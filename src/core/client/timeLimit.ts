/** A timer that is this late stood still: Android stops the timers of an app that is put away. */
const LATE_MS = 1000;

/** An answer that came meanwhile is handed over just after the app is back. */
const GRACE_MS = 5000;

/** Calls `end` when the time is up, and gives the function that calls this off. */
export function timeLimit(ms: number, end: () => void): () => void {
  const due = Date.now() + ms;
  let timer = setTimeout(() => {
    if (Date.now() - due < LATE_MS) end();
    else timer = setTimeout(end, GRACE_MS);
  }, ms);
  return () => clearTimeout(timer);
}
