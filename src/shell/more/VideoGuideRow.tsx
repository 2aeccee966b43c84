import { api, fileUrl, whileItLasts } from '@/core/client';
import { useOneAtATime } from '@/core/controls';
import { ListRow } from '@/core/layout';
import { useInView } from '@/core/reads';
import { Icon } from '@/core/text';
import { useTheme } from '@/core/theme';
import { type ShowToast, useToast } from '@/core/toast';
import { openAddress } from '@/platform/open';
import type { GuideVideos } from './GuideVideos';

/** A browser that opens late would cover what the user does by then. */
async function openGuide(inView: () => boolean, toast: ShowToast) {
  try {
    const { count, url } = await whileItLasts(api.get<GuideVideos>('/videos/link'));
    if (!inView()) return;
    if (count) await openAddress(fileUrl(url));
    else toast('ویدیو‌های راهنما هنوز منتشر نشده‌اند.', 'amber');
  } catch {
    toast('راهنمای ویدیویی باز نشد. اتصال را بررسی کنید.', 'amber');
  }
}

export function VideoGuideRow({ last }: { last?: boolean }) {
  const { c } = useTheme();
  const toast = useToast();
  const inView = useInView();
  const [opening, run] = useOneAtATime();
  return (
    <ListRow
      start={<Icon name="play-circle-outline" size={22} color={c.blue} />}
      title="راهنمای ویدیویی"
      meta={opening ? 'در حال باز کردن…' : 'ویدیو‌های کوتاه هر بخش، در مرورگر'}
      end={<Icon name="open-in-new" size={18} />}
      onPress={() => run(() => openGuide(inView, toast))}
      last={last}
    />
  );
}
