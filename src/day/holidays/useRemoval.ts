import { api } from '@/core/client';
import { useFailToast } from '@/core/done';
import { useConfirm } from '@/core/prompts';
import { useAction } from '@/core/reads';
import { useToast } from '@/core/toast';
import type { HolidayRow } from './HolidaysData';
import { HOLIDAY_PATHS } from './paths';

/** The day may be a holiday for others too: manager and city say which one goes, also when there is none. */
const addressOf = ({ day, manager_id, city }: HolidayRow): `/${string}` => {
  const text = (value: unknown) => encodeURIComponent(String(value ?? ''));
  return `/admin/holidays?d=${text(day)}&m=${text(manager_id)}&city=${text(city)}`;
};

const question = ({ local, jdate, city, title }: HolidayRow): string =>
  local
    ? `تعطیلی محلی ${jdate}${city ? ` (${city})` : ''} برداشته می‌شود؛ تعطیلی شرکت یا تعطیلی محلی دیگرِ همین روز به جای خود می‌ماند.`
    : `${jdate} (${title}) دیگر تعطیل نخواهد بود و در برنامه‌ها روز کاری حساب می‌شود.`;

export interface Removal {
  isPending: boolean;
  /** Asks first. */
  drop: (row: HolidayRow) => Promise<void>;
}

/** Takes holidays out again. */
export function useRemoval(): Removal {
  const toast = useToast();
  const onError = useFailToast();
  const confirm = useConfirm();
  const remove = useAction((row: HolidayRow) => api.delete<{ message: string }>(addressOf(row)), {
    invalidate: HOLIDAY_PATHS,
    untilRead: true,
    onSuccess: ({ message }) => toast(message, 'green'),
  });
  return {
    isPending: remove.isPending,
    drop: async (row) => {
      if (await confirm('برداشتن تعطیلی', question(row), 'برداشتن')) remove.mutate(row, { onError });
    },
  };
}
