import { Button } from '@/core/controls';
import { fa } from '@/core/format';
import { ActionBar } from '@/core/layout';
import { T } from '@/core/text';
import type { Cart } from '../lists';

interface RequestBarProps {
  cart: Cart;
  busy: boolean;
  onDrop: () => void;
  onSend: () => void;
}

/** The changes that are marked, to be sent together. */
export function RequestBar({ cart, busy, onDrop, onSend }: RequestBarProps) {
  const parts = [
    cart.add.length > 0 && `${fa(cart.add.length)} درخواست افزودن`,
    cart.remove.length > 0 && `${fa(cart.remove.length)} درخواست حذف`,
  ];
  return (
    <ActionBar
      state={
        <>
          <T bold>{parts.filter(Boolean).join(' | ')}</T>
          <T v="small" muted>
            با یک علت برای مدیر فرستاده می‌شود.
          </T>
        </>
      }
    >
      <Button kind="ghost" title="انصراف" disabled={busy} onPress={onDrop} />
      <Button grow kind="primary" icon="send" title="ارسال درخواست" busy={busy} onPress={onSend} />
    </ActionBar>
  );
}
