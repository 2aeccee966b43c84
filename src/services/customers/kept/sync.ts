import { api, currentMode, isOffline, parseAnswer, sessionNumber } from '@/core/client';
import { everybody } from './everybody';
import type { KeptCustomerRow } from './KeptCustomerRow';
import { ownList, ownRows } from './ownList';
import { type CustomerTuple, readRows } from './readRows';

/** The answer of `/rep/offline`. */
export interface OfflineListsAnswer {
  mine: KeptCustomerRow[];
  /** When it was asked for. */
  all?: CustomerTuple[];
}

/** The answer with customers as the phone keeps them: parsed in one go, everybody's would stop the app for a while. */
interface ReadAnswer extends Pick<OfflineListsAnswer, 'mine'> {
  all?: KeptCustomerRow[];
}

async function readAnswer(text: string): Promise<unknown> {
  const all = /"all"\s*:\s*\[/.exec(text);
  if (!all) return parseAnswer(text);
  const begin = all.index + all[0].length;
  const { rows, end } = await readRows(text, begin);
  return { ...(parseAnswer(text.slice(0, begin) + text.slice(end)) as ReadAnswer), all: rows };
}

const HOUR_MS = 3_600_000;

const LONGEST_MS = 90_000;

/** A time that lies ahead comes from a clock that was wrong: it says nothing. */
const ageOf = (at: number, now: number) => (at > now ? Number.POSITIVE_INFINITY : now - at);

/** The session whose lists are being fetched. It doesn't hold up the next one. */
let running: number | undefined;

/** Fetches what is old: the user's own list after 3 hours, the one of all customers after a day. */
export async function sync(user: string): Promise<void> {
  const session = sessionNumber();
  const server = api.with({ session, as: currentMode(), parse: readAnswer });
  const mine = ownList(user);
  await Promise.all([mine.ready(), everybody.ready()]);
  if (running === session || isOffline() || sessionNumber() !== session) return;

  const now = Date.now();
  const known = everybody.now();
  const wantsAll = !known?.rows.length || ageOf(known.at, now) > 24 * HOUR_MS;
  if (!wantsAll && ageOf(mine.now()?.at ?? 0, now) < 3 * HOUR_MS) return;

  running = session;
  try {
    const { mine: own, all } = await server.get<ReadAnswer>(
      '/rep/offline',
      wantsAll ? { all: 1 } : {},
      LONGEST_MS,
    );
    const rows = ownRows(own);
    if (sessionNumber() !== session) return;
    await Promise.all([
      mine.change(() => ({ at: now, rows })),
      wantsAll && all && everybody.change(() => ({ at: now, rows: all })),
    ]);
  } catch {
    // the next chance tries again
  } finally {
    if (running === session) running = undefined;
  }
}
