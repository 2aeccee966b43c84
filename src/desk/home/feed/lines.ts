import { hm } from '@/core/format';

/** Something that a rep did, in the server's words. */
export interface LiveEvent {
  id: number;
  /** Comes with the home's answer. */
  ts?: string | null;
  /** Ready to be shown: comes with what was asked for since. */
  time?: string | null;
  actor?: string | null;
  text: string;
  /** What it is about, such as "visit:17". */
  ref?: string | null;
}

export interface FeedLine {
  id: number;
  time: string;
  who: string;
  /** Stands in bold before the text. */
  actor?: string;
  text: string;
  ref: string;
  /** How many events it stands for. */
  times: number;
}

const SHOWN = 8;
const KEPT = 30;

const lineOf = ({ id, ts, time, actor, text, ref }: LiveEvent): FeedLine => ({
  id,
  time: time ?? hm(ts),
  who: actor ?? '',
  // only what was asked for since names its actor apart
  actor: time != null && actor && !text?.startsWith(actor) ? actor : undefined,
  text,
  ref: ref ?? '',
  times: 1,
});

/** What a poll brought, with what others brought before: the newest, whatever order they came in. */
export const merged = (kept: readonly LiveEvent[], more: readonly LiveEvent[]): LiveEvent[] =>
  [...new Map([...kept, ...more].map((event) => [event.id, event])).values()]
    .sort((one, two) => two.id - one.id)
    .slice(0, KEPT);

/** The newest lines; what was repeated stands once. */
export function linesOf(polled: readonly LiveEvent[], initial: readonly LiveEvent[]): FeedLine[] {
  const events = new Map([...initial, ...polled].map((event) => [event.id, event]));
  const lines = new Map<string, FeedLine>();
  for (const event of [...events.values()].sort((one, two) => two.id - one.id)) {
    const line = lineOf(event);
    const key = JSON.stringify([line.who, line.text, line.ref]);
    const same = lines.get(key);
    if (same) same.times += 1;
    else lines.set(key, line);
  }
  return [...lines.values()].slice(0, SHOWN);
}

export const newestOf = (...lists: (readonly LiveEvent[])[]): number =>
  Math.max(0, ...lists.flat().map(({ id }) => id || 0));

/** The page of what an event is about. */
export function pageOf(ref: string): string | undefined {
  const [kind = '', id] = ref.split(':');
  if (!id) return undefined;
  if (['visit', 'activity', 'request'].includes(kind)) return `/${kind}/${id}`;
  if (['doctor', 'pharmacy', 'center'].includes(kind)) return `/customer/${kind}/${id}`;
  return kind === 'user' && id.startsWith('R') ? `/admin/rep/${id}` : undefined;
}
