import { runningVersion } from '@/core/client';
import { Button } from '@/core/controls';
import { fa } from '@/core/format';
import { ListRow } from '@/core/layout';
import { Icon } from '@/core/text';
import { useTheme } from '@/core/theme';
import { hasOwnUpdates, useWaitingUpdate } from '@/core/updates';

/** Which version runs, and whether a newer one waits for a restart. */
export function AppVersionRow({ last }: { last?: boolean }) {
  const { c } = useTheme();
  const { waiting, apply } = useWaitingUpdate();
  const version = runningVersion();
  if (!hasOwnUpdates) return null;
  return (
    <ListRow
      start={
        <Icon name={waiting ? 'download-circle-outline' : 'information-outline'} size={22} color={c.blue} />
      }
      title={version ? `نسخه ${fa(version)}` : 'نسخه برنامه'}
      meta={
        waiting
          ? 'نسخه تازه آماده است؛ با شروع دوباره برنامه اجرا می‌شود.'
          : 'به‌روزرسانی‌ها خودکار دریافت می‌شوند.'
      }
      end={waiting && <Button small kind="primary" title="به‌روزرسانی" icon="refresh" onPress={apply} />}
      last={last}
    />
  );
}
