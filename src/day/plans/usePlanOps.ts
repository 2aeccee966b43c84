import { useNavigation } from 'expo-router';
import type { ReactNode } from 'react';
import { ApiError, api, isOutdated, path } from '@/core/client';
import { type DoneReply, isUnsure, useDoneToast, useFailToast, useSafeRetry } from '@/core/done';
import { openPage } from '@/core/navigation';
import { type Action, type ActionOptions, readNewest, useAction } from '@/core/reads';
import { RECORD_PATHS, withReason } from '@/services/refreshes';
import type { PlanEntry } from '../PlanEntry';
import { whileAsked } from './beingCancelled';
import { countLike } from './countLike';
import { itemsChanged } from './monthWork';
import type { BulkPayload, PlanPayload } from './PlanPayload';
import { alreadySwitched, type DayPlans, hasCome, judgeKind, standing, timeToSend } from './sinceDrawn';
import { type MonthOps, PER_DAY, type ShownMonth, useMonthOps } from './useMonthOps';
import { useReasons } from './useReasons';

/** Proposals and a centre's doctors tell what is planned, and items that are records have a page. */
const PATHS = [...RECORD_PATHS, '/plans'];

/** Said when somebody else was first. */
const ALREADY = 'پیش از این به برنامه این روز اضافه شده بود.';

/** A week that has begun was left as it is: whoever has gone on to another page hears which item that is about. */
const lockedFor = ({ label, state }: PlanEntry, error: unknown) =>
  error instanceof ApiError && error.code === 'locked'
    ? new ApiError(
        error.status,
        `«${label}» ${state === 'cancelled' ? 'لغوشده' : 'همان‌طور که بود در برنامه'} می‌ماند: ${error.message}`,
        error.data,
      )
    : error;

/** Null: the change needed a reason and got none, so nothing was changed. */
type Change<Input> = Action<DoneReply | null, Input>;

export interface PlanMove {
  item: PlanEntry;
  date: string;
  /** Empty for no time. Left out, the item keeps the one that it has by then. */
  time?: string;
}

export interface PlanKindChange {
  item: PlanEntry;
  kind: 'visit' | 'double';
  companion: string | number | null;
}

interface AutoDay {
  date: string;
  /** Of the chosen doctors. */
  ids: readonly number[];
  /** For which they were proposed; null for those of no city. */
  city: string | null;
}

interface RunTold {
  /** The screen shows what became of it. */
  onEnd?: () => void;
  /** Of an addition: it certainly wasn't made, neither by its user nor by somebody who was quicker. */
  onUnmade?: () => void;
}

/**
 * All that can be done to a rep's plan. Each change is `pending` until the screen shows what became of it. An item is given
 * as its user saw it, whatever the page knows of it by then.
 */
export interface PlanOps extends MonthOps {
  /** The rep for whom a manager plans; null for one's own plan. */
  rep: string | null;
  add: Change<Omit<PlanPayload, 'rep'>>;
  bulk: Change<Omit<BulkPayload, 'rep'>>;
  move: Change<PlanMove>;
  kind: Change<PlanKindChange>;
  /** Takes an item out of the plan, and one that was taken out back in. */
  cancel: Change<PlanEntry>;
  markDone: Change<Pick<PlanEntry, 'id' | 'of'>>;
  autoDay: Change<AutoDay>;
  order: Change<{ date: string; ids: readonly number[] }>;
  /** Runs a change and tells of its failure. Nothing comes back when it wasn't made. */
  run: <Input>(change: Change<Input>, input: Input, told?: RunTold) => Promise<DoneReply | null>;
  /** Marks an item as done; when its record lacks something, that opens. */
  tick: (item: Pick<PlanEntry, 'id' | 'of'>) => Promise<void>;
  /** The item is being changed, and takes no other change until it shows this one. */
  isChanging: (id: number) => boolean;
  /** The screen draws this: here reasons are asked for. */
  promptNode: ReactNode;
}

/** `rep`: whose plan a manager changes; none for one's own. `shown`: the day on screen, where there is one. */
export function usePlanOps(rep: string | null = null, shown?: DayPlans & ShownMonth): PlanOps {
  const fail = useFailToast();
  const doneToast = useDoneToast();
  const navigation = useNavigation();
  const reasons = useReasons();
  const whose = rep === null ? {} : { rep };

  const options: ActionOptions<DoneReply | null, unknown> = {
    invalidate: PATHS,
    untilRead: true,
    onSuccess: (reply) => {
      if (!reply) return;
      itemsChanged(rep);
      doneToast(reply);
    },
  };
  const post = (address: string, body?: object) => api.post<DoneReply>(address, body);
  // as the calendar asks, so that it shows the answer too
  const dayQuery = (date: string) => ({ d: date, rep });
  const dayNow = (date: string) => readNewest<DayPlans>('/calendar', dayQuery(date));

  /**
   * Changes an item by what it is at this moment. `send` fails when a colleague's change is in the way. A week that has
   * begun changes only with a reason. The question, or the refusal where nobody can be asked, may come late, so it says
   * what it is about.
   */
  const change = async (
    item: PlanEntry,
    send: (now: PlanEntry, reason?: string) => Promise<DoneReply>,
    title?: string,
  ) => {
    const of = `${item.id}`;
    const call = async (reason?: string) => send(standing(item, await dayNow(item.date)), reason);
    const ask = reasons.askFor(of);
    try {
      return await withReason(
        (reason) => reasons.send(of, reason, () => call(reason)),
        (...question) => whileAsked(item.id, () => ask(...question)),
        title,
        { hint: ({ message }) => [item.label, message].filter(Boolean).join('\n') },
      );
    } catch (error) {
      throw lockedFor(item, error);
    }
  };
  const move = useAction(
    ({ item, date, time }: PlanMove) =>
      change(item, async (now, reason) =>
        post(path('plans', item.id, 'move'), { date, time: timeToSend(time, item, now), reason }),
      ),
    options,
  );
  const kind = useAction(
    ({ item, kind, companion }: PlanKindChange) =>
      change(item, async (now, reason) => {
        judgeKind({ kind, companion_id: companion }, item, now);
        return post(path('plans', item.id, 'kind'), { kind, companion, reason });
      }),
    options,
  );
  const cancel = useAction(
    (item: PlanEntry) =>
      change(
        item,
        async (now, reason) => {
          const message = alreadySwitched(item, now);
          return message ? { message } : post(path('plans', item.id, 'cancel'), { reason });
        },
        'علت لغو',
      ),
    options,
  );

  /**
   * Whom a colleague has put into a day since it was drawn isn't added: he would stand there twice. Fails when nobody is
   * left, so that a form keeps the note or time that was to go with him.
   */
  const stillFree = async (date: string, customers: readonly string[], drawn?: DayPlans['plans']) => {
    const { plans } = await dayNow(date);
    const before = drawn ?? (shown?.day === date ? shown.plans : plans);
    const free = customers.filter((customer) => !hasCome(customer, before, plans));
    if (free.length === 0) throw new ApiError(409, ALREADY);
    return free;
  };
  /** The server would add the same once more: after a lost answer the day tells whether it is there. */
  const traces = {
    where: 'تقویم',
    path: '/calendar',
    // as it was read just before
    query: ({ date }: { date: string }) => dayQuery(date),
  };
  const addSafely = useSafeRetry((item: Omit<PlanPayload, 'rep'>) => post('/plans', { ...item, ...whose }), {
    ...traces,
    count: ({ plans }: DayPlans, item) => countLike(plans, item),
  });
  const bulkSafely = useSafeRetry(
    (items: Omit<BulkPayload, 'rep'>) => post('/plans/bulk', { ...items, ...whose }),
    {
      ...traces,
      count: ({ plans }: DayPlans, { customers, kind }) =>
        customers.reduce((sum, customer) => sum + countLike(plans, { kind, customer }), 0),
    },
  );
  const autoDaySafely = useSafeRetry(
    (day: AutoDay) => post('/plans/auto', { ...day, n: PER_DAY, ...whose }),
    {
      ...traces,
      count: ({ plans }: DayPlans, { ids }) =>
        ids.reduce((sum, id) => sum + countLike(plans, { kind: 'visit', customer: `doctor:${id}` }), 0),
    },
  );

  const add = useAction(async (item: Omit<PlanPayload, 'rep'>) => {
    await stillFree(item.date, [item.customer]);
    return addSafely(item);
  }, options);
  const bulk = useAction(async (items: Omit<BulkPayload, 'rep'>) => {
    const customers = await stillFree(items.date, items.customers);
    return bulkSafely({ ...items, customers });
  }, options);
  const autoDay = useAction(async (day: AutoDay) => {
    const doctors = day.ids.map((id) => `doctor:${id}`);
    // nobody is proposed who is in the plan
    const free = await stillFree(day.date, doctors, []);
    return autoDaySafely({ ...day, ids: day.ids.filter((id) => free.includes(`doctor:${id}`)) });
  }, options);
  const markDone = useAction(
    ({ id, of }: Pick<PlanEntry, 'id' | 'of'>): Promise<DoneReply | null> =>
      post(of ? path('records', id, 'hold') : path('plans', id, 'done'), {}),
    options,
  );
  const order = useAction(
    (day: { date: string; ids: readonly number[] }): Promise<DoneReply | null> => post('/plans/order', day),
    options,
  );
  const months = useMonthOps({ rep, shown, reasons, options });

  /** These look by themselves whether a lost answer meant "made", and their failure says what they found. */
  const looking: readonly unknown[] = [add, bulk, autoDay];
  const run: PlanOps['run'] = (action, input, { onEnd, onUnmade } = {}) =>
    new Promise((done) => {
      action.mutate(input, {
        onSuccess: done,
        onEnd,
        onError(error, sent, mayBeMade) {
          fail(error, sent, mayBeMade && !looking.includes(action));
          if (!isUnsure(error) && !isOutdated(error)) onUnmade?.();
          done(null);
        },
      });
    });

  const tick: PlanOps['tick'] = (item) =>
    new Promise((done) => {
      markDone.mutate(item, {
        onSuccess: () => done(),
        onError(error, ...more) {
          fail(error, ...more);
          // a page over another one wouldn't be understood
          if (error instanceof ApiError && error.code === 'field' && navigation.isFocused())
            openPage(`/record/${item.id}`);
          done();
        },
      });
    });

  const changing = new Set<number>(
    [
      ...[...move.pending, ...kind.pending].map(({ item }) => item),
      ...cancel.pending,
      ...markDone.pending,
    ].map(({ id }) => id),
  );

  return {
    rep,
    add,
    bulk,
    move,
    kind,
    cancel,
    markDone,
    autoDay,
    order,
    ...months,
    run,
    tick,
    isChanging: (id) => changing.has(id),
    promptNode: reasons.node,
  };
}
