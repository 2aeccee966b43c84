import { useNavigation } from 'expo-router';
import type { ReactNode } from 'react';
import { ApiError, api, path, sessionNumber } from '@/core/client';
import { type DoneReply, useDoneToast, useFailToast, useSafeRetry } from '@/core/done';
import { openPage } from '@/core/navigation';
import { type Action, type ActionOptions, rows, useAction } from '@/core/reads';
import type { Decision } from '@/records/decisions';
import { RECORD_PATHS, withReason } from '@/services/refreshes';
import type { CalendarData } from '../CalendarData';
import type { PlanEntry } from '../PlanEntry';
import { countLike } from './countLike';
import { isSwitched } from './isSwitched';
import type { BulkPayload, PlanPayload } from './PlanPayload';
import { useReasons } from './useReasons';

/** Visits a day, as an automatic plan is asked for them. */
export const PER_DAY = 8;

/** Proposals and a centre's doctors tell what is planned, and items that are records have a page. */
const PATHS = [...RECORD_PATHS, '/plans'];

/** Said when somebody else was first. */
const ALREADY = { cancelled: 'پیش از این لغو شده بود.', back: 'پیش از این به برنامه برگشته بود.' };

/** What a day holds. */
type DayPlans = Pick<CalendarData, 'day' | 'plans'>;

/** Null: the change needed a reason and got none, so nothing was changed. */
type Change<Input> = Action<DoneReply | null, Input>;

export interface PlanMove {
  id: number;
  date: string;
  /** Empty for no time; without one, the time stays. */
  time?: string | null;
}

export interface PlanKindChange {
  id: number;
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

/** All that can be done to a rep's plan. Each change is `pending` until the screen shows what became of it. */
export interface PlanOps {
  /** The rep for whom a manager plans; null for one's own plan. */
  rep: string | null;
  add: Change<Omit<PlanPayload, 'rep'>>;
  bulk: Change<Omit<BulkPayload, 'rep'>>;
  move: Change<PlanMove>;
  kind: Change<PlanKindChange>;
  /** Takes an item out of the plan, and one that was taken out back in. */
  cancel: Change<number>;
  markDone: Change<Pick<PlanEntry, 'id' | 'of'>>;
  autoDay: Change<AutoDay>;
  order: Change<{ date: string; ids: readonly number[] }>;
  /** By the key of the month, or of the shorter cycle. */
  autoMonth: Change<string>;
  submitMonth: Change<string>;
  /** Returning a plan asks for a note first. */
  decideMonth: Change<{ id: number; ok: boolean }>;
  /** Runs a change and tells of its failure. Nothing comes back when it wasn't made. */
  run: <Input>(change: Change<Input>, input: Input) => Promise<DoneReply | null>;
  /** Marks an item as done; when its record lacks something, that opens. */
  tick: (item: Pick<PlanEntry, 'id' | 'of'>) => Promise<void>;
  /** The item is being changed, and takes no other change until it shows this one. */
  isChanging: (id: number) => boolean;
  /** The screen draws this: here reasons are asked for. */
  promptNode: ReactNode;
}

/** `rep`: whose plan a manager changes; none for one's own. `shown`: the day on screen, where there is one. */
export function usePlanOps(rep: string | null = null, shown?: DayPlans): PlanOps {
  const fail = useFailToast();
  const doneToast = useDoneToast();
  const navigation = useNavigation();
  const reasons = useReasons();
  const whose = rep === null ? {} : { rep };

  const options: ActionOptions<DoneReply | null, unknown> = {
    invalidate: PATHS,
    untilRead: true,
    onSuccess: (reply) => reply && doneToast(reply),
  };
  const post = (address: string, body?: object) => api.post<DoneReply>(address, body);
  const itemOf = (id: number) => rows(shown?.plans).find((item) => item.id === id);
  /** A week that has begun changes only with a reason. The question may come late, so it says what it is about. */
  const withQuestion = (id: number, call: (reason?: string) => Promise<DoneReply>, title?: string) =>
    withReason(
      (reason) => reasons.send(`${id}`, reason, () => call(reason)),
      reasons.askFor(`${id}`),
      title,
      {
        hint: ({ message }) => [itemOf(id)?.label, message].filter(Boolean).join('\n'),
      },
    );
  const change = (id: number, what: string, body: object) =>
    withQuestion(id, (reason) => post(path('plans', id, what), { ...body, reason }));

  /** The server would add the same once more: after a lost answer the day tells whether it is there. */
  const traces = {
    where: 'تقویم',
    path: '/calendar',
    query: ({ date }: { date: string }) => ({ d: date, ...whose }),
    latest: ({ date }: { date: string }) => (shown?.day === date ? shown : undefined),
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

  const add = useAction(addSafely, options);
  const bulk = useAction(bulkSafely, options);
  const autoDay = useAction(autoDaySafely, options);
  const move = useAction(
    ({ id, date, time = null }: PlanMove) => change(id, 'move', { date, time }),
    options,
  );
  const kind = useAction(
    ({ id, kind, companion }: PlanKindChange) => change(id, 'kind', { kind, companion }),
    options,
  );
  const cancel = useAction((id: number) => {
    const item = itemOf(id);
    const call = async (reason?: string) => {
      const { post } = api.with({ session: sessionNumber() });
      // the server switches between the two: a colleague's cancel and this one would put the item back
      if (item && (await isSwitched(item, rep)))
        return { message: item.state === 'cancelled' ? ALREADY.back : ALREADY.cancelled };
      return post<DoneReply>(path('plans', id, 'cancel'), { reason });
    };
    return withQuestion(id, call, 'علت لغو');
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
  const autoMonth = useAction(
    (month: string): Promise<DoneReply | null> =>
      post('/plans/month/auto', { month, per_day: PER_DAY, ...whose }),
    options,
  );
  const submitMonth = useAction(
    (month: string): Promise<DoneReply | null> => post('/plans/month/submit', { month }),
    options,
  );
  const decideMonth = useAction(async ({ id, ok }: { id: number; ok: boolean }) => {
    const of = `month ${id}`;
    const ask = reasons.askFor(of);
    const note = ok ? '' : await ask('برگشت برنامه برای اصلاح', 'توضیح برای مدرپ: چه چیزی اصلاح شود؟');
    if (note == null) return null;
    return reasons.send(of, note, () =>
      post('/admin/decide', { kind: 'month', id, ok, note } satisfies Decision),
    );
  }, options);

  /** These look by themselves whether a lost answer meant "made", and their failure says what they found. */
  const looking: readonly unknown[] = [add, bulk, autoDay];
  const run: PlanOps['run'] = (action, input) =>
    new Promise((done) => {
      action.mutate(input, {
        onSuccess: done,
        onError(error, sent, mayBeMade) {
          fail(error, sent, mayBeMade && !looking.includes(action));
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

  const changing = new Set<number>([
    ...[...move.pending, ...kind.pending, ...markDone.pending].map(({ id }) => id),
    ...cancel.pending,
  ]);

  return {
    rep,
    ...{ add, bulk, move, kind, cancel, markDone },
    ...{ autoDay, order, autoMonth, submitMonth, decideMonth },
    run,
    tick,
    isChanging: (id) => changing.has(id),
    promptNode: reasons.node,
  };
}
