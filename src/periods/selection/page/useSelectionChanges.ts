import { ApiError, api } from '@/core/client';
import { useFailToast } from '@/core/done';
import { num } from '@/core/format';
import { useConfirm } from '@/core/prompts';
import { markStale, useAction } from '@/core/reads';
import { useToast } from '@/core/toast';
import type { PeriodSelection, SelectionDoctor } from '@/periods/model';
import { titleOf } from '@/services/customers';
import { type AskReason, withReason } from '@/services/refreshes';
import type { Cart } from '../lists';
import { sendQuestion } from './sending';

/** What a change to a selection reads anew. */
const SELECTION_CHANGE_PATHS = ['/period', '/rep/home', '/calendar'] as const;

interface Reply {
  message: string;
}

interface DoctorsBody extends Cart {
  reason: string;
}

/** After the approval, the server wants to know why; that stands in its words alone. */
const asksWhy = ({ status, message }: ApiError) => status === 400 && message.includes('علت');

const WHY = {
  asks: asksWhy,
  hint: ({ message }: ApiError) => `${message} این علت همراه درخواست برای مدیر می‌رود.`,
};

const nameOf = (name: string) => titleOf({ ctype: 'doctor', name });

/**
 * All that a rep does to the selection of one period. One change goes out at a time, and each counts as under way until
 * the page shows it: whoever sends then sends what he sees.
 */
export function useSelectionChanges(d: PeriodSelection, ahead: boolean, ask: AskReason) {
  const toast = useToast();
  const onError = useFailToast();
  const confirm = useConfirm();
  const path = `/period/${d.period.id}`;
  const options = {
    invalidate: SELECTION_CHANGE_PATHS,
    untilRead: true,
    queue: 'selection',
    onSuccess: (reply: Reply | null) => reply && toast(reply.message),
  };

  const post = (body: DoctorsBody) => api.post<Reply>(`${path}/doctors`, body);
  const doctors = useAction((cart: Cart) => post({ ...cart, reason: '' }), options);
  const request = useAction(
    (cart: Cart) =>
      withReason(
        async (reason = '') => {
          try {
            return await post({ ...cart, reason });
          } catch (error) {
            // behind the question, the page shows how many changes still count at once
            if (error instanceof ApiError && asksWhy(error)) void markStale(SELECTION_CHANGE_PATHS);
            throw error;
          }
        },
        ask,
        'علت درخواست تغییر',
        WHY,
      ),
    options,
  );
  const submit = useAction(() => api.post<Reply>(`${path}/submit`, {}), options);
  const withdraw = useAction(() => api.post<Reply>(`${path}/withdraw`, {}), options);

  const under = [...doctors.pending, ...request.pending];
  return {
    /** Doctors with a change under way. */
    busy: under.flatMap(({ add, remove }) => [...add, ...remove]),
    isChanging: under.length > 0,
    isRequesting: request.isPending,
    isSubmitting: submit.isPending,
    isWithdrawing: withdraw.isPending,

    add: async (ids: number[]) => {
      const sure =
        ids.length === 1 ||
        (await confirm(
          'افزودن پزشکان',
          `${num(ids.length)} پزشک به انتخاب شما افزوده می‌شود.`,
          'افزودن',
          'primary',
        ));
      if (sure) doctors.mutate({ add: ids, remove: [] }, { onError });
    },
    remove: async (cid: number) => {
      const who = nameOf(d.doctors.find((row) => row.cid === cid)?.name ?? '');
      if (await confirm('حذف از انتخاب', `${who} از پزشکان این دوره حذف می‌شود.`, 'حذف'))
        doctors.mutate({ add: [], remove: [cid] }, { onError });
    },
    /** The server takes the opposite change for it. */
    cancel: async ({ cid, name, change, change_fa }: SelectionDoctor) => {
      const what = `درخواست ${change_fa || 'تغییر'} ${nameOf(name)} پس گرفته می‌شود.`;
      if (!(await confirm('لغو درخواست', what, 'لغو درخواست'))) return;
      const back = change === 'remove' ? { add: [cid], remove: [] } : { add: [], remove: [cid] };
      doctors.mutate(back, { onError });
    },
    sendRequest: (cart: Cart, onSent: () => void) =>
      request.mutate(cart, { onError, onSuccess: (reply) => reply && onSent() }),
    send: async () => {
      const title = d.auto_ok ? 'ثبت انتخاب' : 'ارسال برای تأیید';
      const yes = d.auto_ok ? 'ثبت انتخاب' : 'ارسال';
      if (await confirm(title, sendQuestion(d, ahead), yes, 'primary')) submit.mutate(undefined, { onError });
    },
    withdraw: async () => {
      const what =
        'انتخاب از صف تأیید مدیر بیرون می‌آید و دوباره قابل ویرایش می‌شود. پس از ویرایش، آن را دوباره ارسال کنید.';
      if (await confirm('پس گرفتن انتخاب', what, 'پس گرفتن')) withdraw.mutate(undefined, { onError });
    },
  };
}
