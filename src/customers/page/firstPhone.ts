import { en } from '@/core/format';

/** A hyphen after an area code stands within the number; later it begins another one. */
const isArea = (number: string) => /^[0+]/.test(number) && number.replace(/\D/g, '').length < 10;

/** The first number of a phone text, as it is dialled. */
export function firstPhone(text: string | null | undefined): string | null {
  let number = '';
  for (const sign of en(text ?? '')) {
    if (/[\d+]/.test(sign)) number += sign;
    else if (/[,،/]/.test(sign) || (/[-–]/.test(sign) && !isArea(number))) break;
  }
  return number || null;
}
