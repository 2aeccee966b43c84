/** The same letter from two keyboards, and everything that separates words. */
const FOLDED: Record<string, string> = { ي: 'ی', ى: 'ی', ك: 'ک' };

const VARIANTS = /[يىك۰-۹٠-٩A-Z\u200c\t\n\r\u00a0\u2009\u202f]/g;

function plain(sign: string): string {
  const folded = FOLDED[sign];
  if (folded) return folded;
  if (sign >= 'A' && sign <= 'Z') return sign.toLowerCase();
  // the last four bits of a Persian or Arabic digit are its value
  return /\d|[٠-٩۰-۹]/.test(sign) ? String(sign.charCodeAt(0) & 15) : ' ';
}

/** A text as it is compared: one form for each letter and digit, single spaces between words. */
export function fold(text: string | null | undefined): string {
  if (!text) return '';
  return text.replace(VARIANTS, plain).replace(/ {2,}/g, ' ').replace(/^ | $/g, '');
}

/** The folded text without spaces: people write one name as one word or as two. */
export const tight = (text: string | null | undefined): string => fold(text).replaceAll(' ', '');
