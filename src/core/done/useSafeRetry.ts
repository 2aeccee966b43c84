import { useRef } from 'react';
import {
  ApiError,
  api,
  hasStayed,
  isOffline,
  leavesOpen,
  type Query,
  sessionNumber,
  unsent,
} from '@/core/client';
import { type Confirm, useConfirm } from '@/core/prompts';
import { lastRead } from '@/core/reads';
import { FOUND, LOOK_MS } from './lostAnswer';

/** Where a change shows once it is made. */
export interface Traces<Input, Answer> {
  /** For the user: «فهرست درخواست‌ها». */
  where: string;
  /** The read in which it stands, and how often something like it does. Left out where no read tells. */
  path?: string;
  query?: Query | ((input: Input) => Query);
  count?: (answer: Answer, input: Input) => number;
  /** The answer in hand, where the screen has it from another query. */
  latest?: (input: Input) => Answer | undefined;
}

interface Lost<Input> {
  input: Input;
  /** How many like it there were before. */
  before: number | undefined;
  /** It has hardly left the phone: where no read could tell, nobody is asked about it. */
  stayed: boolean;
}

const UNSURE = 'unsure';

/** Of a change that went out through `useSafeRetry`: it may be made, and the look didn't tell. */
export const isUnsure = (failure: unknown): boolean =>
  failure instanceof ApiError && failure.data.cause === UNSURE;

const isSame = (one: unknown, two: unknown) => JSON.stringify(one) === JSON.stringify(two);

interface Work<Input, Reply, Answer> {
  change: (input: Input) => Promise<Reply>;
  traces: Traces<Input, Answer>;
  confirm: Confirm;
  /** The last try without an answer. */
  lost: { current: Lost<Input> | undefined };
  /** The one under way. */
  going: { current: Lost<Input> | undefined };
  /** Whether something else may go out beside the lost one: who taps on is asked once, until he says no. */
  beside: { current: Promise<boolean> | undefined };
}

const queryOf = <Input>({ query = {} }: Pick<Traces<Input, never>, 'query'>, input: Input) =>
  typeof query === 'function' ? query(input) : query;

function countBefore<Input, Answer>(traces: Traces<Input, Answer>, input: Input): number | undefined {
  const { path, count, latest } = traces;
  const known = path === undefined ? undefined : lastRead<Answer>(path, queryOf(traces, input));
  const last = latest?.(input) ?? known;
  try {
    return last && count?.(last, input);
  } catch {
    // an odd answer keeps nothing from being sent
    return undefined;
  }
}

/** Whether the last try has reached the server; undefined where it can't be told. */
async function hasArrived<Input, Answer>(
  traces: Traces<Input, Answer>,
  { input, before, stayed }: Lost<Input>,
  session: number,
): Promise<boolean | undefined> {
  const { path, count } = traces;
  if (path === undefined || !count) return stayed ? false : undefined;
  try {
    const answer = await api.with({ session }).get<Answer>(path, queryOf(traces, input), LOOK_MS);
    const now = count(answer, input);
    if (now === 0) return false;
    return before === undefined ? undefined : now > before;
  } catch (error) {
    // who is still offline hears that, and no question
    if (stayed && isOffline()) throw unsent(error);
    return undefined;
  }
}

const askBeside = (confirm: Confirm, where: string, hasArrived: boolean | undefined): Promise<boolean> =>
  hasArrived
    ? confirm(
        'بار پیش ثبت شده است',
        'آنچه پیش از این فرستادید ثبت شده است. این یکی هم جداگانه ثبت شود؟',
        'ثبت جداگانه',
        'primary',
      )
    : confirm(
        'شاید ثبت شده باشد',
        `معلوم نیست بار پیش ثبت شده است یا نه. ${where} را ببینید و اگر آنجا نیست، دوباره بفرستید.`,
        'فرستادن دوباره',
        'primary',
      );

/** What is known of the last try before another one goes out. */
async function mayGo<Input, Reply, Answer>(
  { traces, confirm, lost: { current: last }, beside }: Work<Input, Reply, Answer>,
  input: Input,
  session: number,
): Promise<boolean | typeof FOUND> {
  if (!last) return true;
  const isOther = !isSame(last.input, input);
  if (isOther && beside.current) return beside.current;
  const arrived = await hasArrived(traces, last, session);
  if (arrived === false) return true;
  if (arrived && !isOther) return FOUND;
  const ask = () => askBeside(confirm, traces.where, arrived);
  if (!isOther) return ask();
  beside.current ??= ask();
  const may = await beside.current;
  if (!may) beside.current = undefined;
  return may;
}

async function send<Input, Reply, Answer>(
  work: Work<Input, Reply, Answer>,
  input: Input,
): Promise<Reply | typeof FOUND | null> {
  const { change, traces, lost, going, beside } = work;
  const session = sessionNumber();
  const may = await mayGo(work, input, session);
  if (may === FOUND) lost.current = undefined;
  if (typeof may !== 'boolean') return may;
  if (!may || sessionNumber() !== session) return null;

  const wasOffline = isOffline();
  const { current: last } = lost;
  const before = last && isSame(last.input, input) ? last.before : countBefore(traces, input);
  going.current = { input, before, stayed: false };
  try {
    const reply = await change(input);
    lost.current = undefined;
    return reply;
  } catch (error) {
    if (!(error instanceof ApiError) || !leavesOpen(error)) throw error;
    const mine = { input, before, stayed: hasStayed(error, wasOffline) };
    lost.current = mine;
    beside.current = undefined;
    if (mine.stayed) throw error;
    const arrived = await hasArrived(traces, mine, session);
    if (arrived === false) throw error;
    if (arrived) {
      lost.current = undefined;
      return FOUND;
    }
    const text = `${error.message} شاید هم ثبت شده باشد: پیش از تلاش دوباره ${traces.where} را ببینید.`;
    throw new ApiError(error.status, text, { ...error.data, cause: UNSURE });
  } finally {
    going.current = undefined;
  }
}

interface SafeRetry<Input, Reply> {
  (input: Input): Promise<Reply | typeof FOUND | null>;
  /** A try that may have arrived. Who keeps a form in case the phone ends the app keeps this with it, and gives it back. */
  open: () => Lost<Input> | undefined;
  reopen: (left: Lost<Input> | undefined) => void;
}

/**
 * For changes that add something and carry no id by which the server would know them again: a second press after a lost
 * answer must not make them twice (for others there is `useCertain`). Gives what `useAction` takes: after a lost answer, and before the next try, it looks whether the
 * first one has arrived. Then that is the answer; where it can't be told, the user hears so, and where to look. Null
 * when he then sends nothing.
 */
export function useSafeRetry<Input, Reply extends { message: string }, Answer>(
  change: (input: Input) => Promise<Reply>,
  traces: Traces<Input, Answer>,
): SafeRetry<Input, Reply> {
  const confirm = useConfirm();
  const lost = useRef<Lost<Input>>(undefined);
  const going = useRef<Lost<Input>>(undefined);
  const beside = useRef<Promise<boolean>>(undefined);
  return Object.assign((input: Input) => send({ change, traces, confirm, lost, going, beside }, input), {
    open: () => going.current ?? lost.current,
    reopen(left: Lost<Input> | undefined) {
      lost.current = left;
    },
  });
}
