import { api, path } from '@/core/client';
import { useToday } from '@/core/clock';
import { Button } from '@/core/controls';
import { useFailToast } from '@/core/done';
import { ago, hm, jdate, when } from '@/core/format';
import { ListRow } from '@/core/layout';
import { useConfirm } from '@/core/prompts';
import { useAction } from '@/core/reads';
import { T } from '@/core/text';
import { useToast } from '@/core/toast';
import type { Device } from './types';

const times = ({ created_at, last_used, expires_at }: Device, today: string) =>
  [
    `ورود ${when(created_at)}`,
    last_used && `آخرین استفاده ${ago(last_used, today)} ${hm(last_used)}`,
    `اعتبار تا ${jdate(expires_at)}`,
  ]
    .filter(Boolean)
    .join(' | ');

export function DeviceRow({ device, last }: { device: Device; last: boolean }) {
  const toast = useToast();
  const fail = useFailToast();
  const today = useToday();
  const confirm = useConfirm();
  const revoke = useAction(() => api.delete(path('auth', 'tokens', device.id)), {
    invalidate: ['/auth/tokens'],
    refreshWhenUnsure: true,
  });

  const ask = async () => {
    const name = device.device || 'این دستگاه';
    // the mark in front keeps a Latin name from turning the sentence round
    const yes = await confirm('لغو دسترسی', `\u200f${name} دیگر به حساب دسترسی ندارد.`, 'لغو دسترسی');
    if (!yes) return;
    revoke.mutate(undefined, {
      onSuccess: () => toast('دسترسی این دستگاه لغو شد.', 'green'),
      onError: fail,
    });
  };

  return (
    <ListRow
      title={device.device ? <T ltr>{device.device}</T> : 'دستگاه نامشخص'}
      meta={
        <T v="small" muted>
          {times(device, today)}
        </T>
      }
      end={
        <Button small kind="ghost" title="لغو دسترسی" busy={revoke.isPending} onPress={() => void ask()} />
      }
      last={last}
    />
  );
}
