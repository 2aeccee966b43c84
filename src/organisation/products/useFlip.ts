import { api, leavesOpen, path, sessionNumber } from '@/core/client';
import { useConfirm } from '@/core/prompts';
import { rows, useAction } from '@/core/reads';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import type { ProductMessage, ProductsData } from './ProductsData';

interface Flip {
  message: ProductMessage;
  product: string;
}

const LOOK_MS = 10_000;

/** Whether reps see the message now; undefined when it can't be told. */
async function activeNow({ message, product }: Flip, session: number): Promise<boolean | undefined> {
  try {
    const { msgs } = await api.with({ session }).get<ProductsData>('/admin/products', { product }, LOOK_MS);
    return rows(msgs).find(({ id }) => id === message.id)?.active;
  } catch {
    return undefined;
  }
}

/**
 * Turns a message round. The server does so whatever it holds, and a colleague may have been quicker: what counts is what
 * stands there afterwards, also when no answer came.
 */
export async function flip(what: Flip): Promise<boolean> {
  const { message } = what;
  const session = sessionNumber();
  let failure: unknown;
  try {
    await api.post(path('admin', 'messages', message.id, 'toggle'));
  } catch (error) {
    if (!leavesOpen(error)) throw error;
    failure = error;
  }
  const found = await activeNow(what, session);
  if (failure !== undefined && (found === undefined || found === message.active)) throw failure;
  return found ?? !message.active;
}

/** Switches messages on and off in the visit form; each stays busy until the list shows it. */
export function useFlip(product: string) {
  const toast = useToast();
  const confirm = useConfirm();
  const action = useAction(flip, {
    invalidate: ['/admin/products'],
    untilRead: true,
    onSuccess: (active) => toast(active ? 'پیام فعال شد.' : 'پیام غیرفعال شد.'),
  });
  const isFlipping = ({ id }: ProductMessage) => action.pending.some(({ message }) => message.id === id);
  return {
    isFlipping,
    ask: async (message: ProductMessage) => {
      const sure =
        !message.active ||
        (await confirm(
          'غیرفعال کردن پیام',
          'این پیام دیگر در فرم ویزیت به مدرپ‌ها نشان داده نمی‌شود. ویزیت‌های ثبت‌شده تغییر نمی‌کنند و هر وقت بخواهید می‌توانید آن را دوباره فعال کنید.',
          'غیرفعال کردن',
        ));
      if (sure) action.mutate({ message, product }, { onError: (error) => toast(errorText(error), 'red') });
    },
  };
}
