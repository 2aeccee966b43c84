import { CURRENCY, tomanOf } from './amounts';

const PERSIAN = '۰۱۲۳۴۵۶۷۸۹';

/** For what is being typed: nothing but its digits changes. */
export const persian = (text: string): string =>
  text.replace(/[0-9]/g, (digit) => PERSIAN[Number(digit)] ?? digit);

/** The value's text in Persian digits, with "٫" for a decimal point. Neither rounds nor groups. */
export function fa(value: unknown): string {
  if (value === null || value === undefined) return '';
  return persian(String(value).replace(/(?<=[0-9])\.(?=[0-9])/g, '٫'));
}

/** Typed text with ASCII digits, whichever digits the keyboard wrote. */
export function en(text: string): string {
  return text
    .replace(/[۰-۹]/g, (digit) => String(digit.charCodeAt(0) - 0x6f0))
    .replace(/[٠-٩]/g, (digit) => String(digit.charCodeAt(0) - 0x660));
}

/** Halves go up, below zero too; adding 0 turns -0 into 0. */
const round = (value: number) => Math.floor(value + 0.5) + 0;

const grouped = (value: number) => persian(String(value).replace(/\B(?=(\d{3})+$)/g, '٬'));

export function num(value: number | null | undefined): string {
  return grouped(round(Number(value ?? 0))); // the server sends some numbers as texts
}

/** Of a tile or a cell. The server sends some numbers as texts; names, codes and finished texts stay as they are. */
export function shownValue(value: number | string): string {
  if (typeof value === 'number') return num(value);
  return /^-?\d+(\.\d+)?$/.test(value) ? fa(value) : value;
}

/** A fraction as whole percent. */
export function pct(fraction: number | null | undefined): string {
  return `${persian(String(round((fraction ?? 0) * 100)))}٪`;
}

/** Keeps a phone number, a code or a Latin name in its own order inside Persian text. */
export const ltr = (text: string | number) => `\u2066${text}\u2069`;

/** "Done / target" in that order; takes texts that are already formatted. */
export const ratio = (a: string, b: string) => ltr(`${a} / ${b}`);

/** Stored in rials, shown in whole tomans. */
export function money(rials: number | null | undefined): string {
  return `${grouped(Math.floor(tomanOf(rials ?? 0)) + 0)} ${CURRENCY}`;
}
