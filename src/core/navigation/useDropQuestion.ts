import { useEffect, useRef } from 'react';
import { useConfirm } from '@/core/prompts';

const SAVING =
  'تغییرات شما هنوز در حال ذخیره است. اگر بروید، ذخیره ادامه می‌یابد و نتیجه را می‌بینید؛ ولی اگر ذخیره نشود، آنچه نوشته‌اید از بین می‌رود.';

/**
 * Asks whether unsaved changes may go. While they are being saved it says so, and the question goes when that has
 * ended. A second way out, while the question is open, stays closed.
 */
export function useDropQuestion(saving: boolean): (message: string, title?: string) => Promise<boolean> {
  const confirm = useConfirm();
  const asking = useRef(false);
  const save = useRef<AbortController>(undefined);
  useEffect(() => {
    if (!saving) return;
    const running = new AbortController();
    save.current = running;
    return () => {
      save.current = undefined;
      running.abort();
    };
  }, [saving]);

  return async (message, title = 'کنار گذاشتن تغییرات') => {
    if (asking.current) return false;
    asking.current = true;
    const drop = await (save.current
      ? confirm('در حال ذخیره', SAVING, 'رفتن', 'primary', save.current.signal)
      : confirm(title, message, 'کنار گذاشتن'));
    asking.current = false;
    return drop;
  };
}
