import type { IconName } from '@/core/text';

/** Who decides about a change of a place: a manager makes it, a rep's counts at once, or waits for a manager. */
export type PlaceRoad = 'direct' | 'atOnce' | 'proposal';

interface Texts {
  about: string;
  send: string;
}

const NEW: Record<PlaceRoad, Texts> = {
  direct: {
    about: 'محل کار تازه همین حالا به محل‌های کار پزشک افزوده می‌شود و محل‌های قبلی می‌مانند.',
    send: 'افزودن محل کار',
  },
  atOnce: {
    about:
      'این محل همین حالا به محل‌های کار پزشک افزوده می‌شود و محل‌های قبلی می‌مانند؛ در ثبت ویزیت می‌توانید آن را انتخاب کنید.',
    send: 'افزودن محل کار',
  },
  proposal: {
    about:
      'پس از تأیید مدیر، این محل به محل‌های کار پزشک افزوده می‌شود و محل‌های قبلی می‌مانند؛ در ثبت ویزیت می‌توانید آن را انتخاب کنید.',
    send: 'ارسال برای مدیر',
  },
};

const OTHER: Record<PlaceRoad, Texts> = {
  direct: {
    about: 'مکان و نشانی همین حالا عوض می‌شود و مقدار قبلی در سابقه می‌ماند.',
    send: 'ثبت مکان جدید',
  },
  atOnce: {
    about:
      'این محل هنوز موقعیتی روی نقشه ندارد؛ موقعیتی که ثبت کنید همین حالا مکان آن می‌شود و فاصله شما در ویزیت‌های بعدی با آن سنجیده می‌شود.',
    send: 'ثبت موقعیت',
  },
  proposal: {
    about:
      'پس از تأیید مدیر، این مکان و نشانی جای قبلی را می‌گیرد و فاصله شما در ویزیت‌های بعدی با آن سنجیده می‌شود. تا آن زمان مکان قبلی می‌ماند.',
    send: 'ارسال برای مدیر',
  },
};

export function placeTexts(isNew: boolean, road: PlaceRoad): Texts & { title: string; icon: IconName } {
  const titles = isNew
    ? { direct: 'افزودن محل کار', asked: 'پیشنهاد محل کار تازه' }
    : { direct: 'اصلاح مکان و نشانی', asked: 'پیشنهاد مکان/آدرس جدید' };
  return {
    ...(isNew ? NEW : OTHER)[road],
    title: road === 'direct' ? titles.direct : titles.asked,
    icon: road === 'proposal' ? 'send-outline' : 'check',
  };
}
