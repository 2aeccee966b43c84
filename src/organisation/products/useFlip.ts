import { api, leavesOpen, path } from '@/core/client';
import { useConfirm } from '@/core/prompts';
import { readNewest, rows, useAction } from '@/core/reads';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import type { ProductMessage, ProductsData } from './ProductsData';

interface Flip {
  message: ProductMessage;
  product: string;
}

/** Whether reps see the message now; undefined when it is gone. */
async function activeNow({ message, product }: Flip): Promise<boolean | undefined> {
  const { msgs } = await readNewest<ProductsData>('/admin/products', { product });
  return rows(msgs).find(({ id }) => id === message.id)?.active;
}

/**
 * Turns a message round. The server does so whatever it holds: where a colleague was quicker, nothing is sent, or it would
 * be as before. Without an answer counts what stands there afterwards.
 */
export async function flip(what: Flip): Promise<boolean> {
  const { message } = what;
  const before = await activeNow(what);
  if (before === !message.active) return before;
  try {
    await api.post(path('admin', 'messages', message.id, 'toggle'));
    return !message.active;
  } catch (failure) {
    const after = leavesOpen(failure) ? await activeNow(what).catch(() => undefined) : undefined;
    if (after === undefined || after === message.active) throw failure;
    return after;
  }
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
