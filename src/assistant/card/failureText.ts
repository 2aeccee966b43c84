import { errorText } from '@/core/status';

const UNAVAILABLE = 'تحلیل هوشمند در دسترس نیست. لطفاً دوباره تلاش کنید.';

/** What a gateway says in Latin letters helps nobody. */
export function failureText(failure: unknown): string {
  const text = errorText(failure);
  return text.charCodeAt(0) > 127 ? text : UNAVAILABLE;
}
