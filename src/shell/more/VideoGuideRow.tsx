import { useState } from 'react';
import { api, fileUrl } from '@/core/client';
import { ListRow } from '@/core/layout';
import { Icon } from '@/core/text';
import { useTheme } from '@/core/theme';
import { type ShowToast, useToast } from '@/core/toast';
import { openAddress } from '@/platform/open';
import type { GuideVideos } from './GuideVideos';

async function openGuide(toast: ShowToast) {
  try {
    const { count, url } = await api.get<GuideVideos>('/videos/link');
    if (count) await openAddress(fileUrl(url));
    else toast('ویدیو‌های راهنما هنوز منتشر نشده‌اند.', 'amber');
  } catch {
    toast('راهنمای ویدیویی باز نشد. اتصال را بررسی کنید.', 'amber');
  }
}

export function VideoGuideRow({ last }: { last?: boolean }) {
  const { c } = useTheme();
  const toast = useToast();
  const [opening, setOpening] = useState(false);

  const open = async () => {
    if (opening) return;
    setOpening(true);
    await openGuide(toast);
    setOpening(false);
  };

  return (
    <ListRow
      start={<Icon name="play-circle-outline" size={22} color={c.blue} />}
      title="راهنمای ویدیویی"
      meta={opening ? 'در حال باز کردن…' : 'ویدیو‌های کوتاه هر بخش، در مرورگر'}
      end={<Icon name="open-in-new" size={18} />}
      onPress={() => void open()}
      last={last}
    />
  );
}
