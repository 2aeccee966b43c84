import { num } from '@/core/format';

/** What the user is asked; work that the server doesn't have yet comes first. */
export const signOutQuestion = (unsent: number): string =>
  unsent > 0
    ? `${num(unsent)} مورد ثبت‌شده هنوز به سرور نرسیده است. روی همین گوشی می‌ماند و پس از ورود دوباره با همین حساب فرستاده می‌شود؛ با حساب دیگری فرستاده نمی‌شود.`
    : 'از حساب این دستگاه خارج می‌شوید.';
