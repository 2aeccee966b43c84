import type { Unfinished } from './types';

/** Why a form can't be sent yet. */
export const UNFINISHED_FA: Record<Unfinished, string> = {
  recording: 'ضبط ادامه دارد؛ «پایان ضبط» را بزنید.',
  uploading: 'بارگذاری پیوست‌ها هنوز تمام نشده است؛ چند لحظه صبر کنید.',
  failed: 'فایلی فرستاده نشده است؛ «دوباره» را بزنید یا آن را حذف کنید.',
};
