import { fa } from '@/core/format';
import { type FuEntry, type MiEntry, msgIdsOf, picksOf, type VisitFormState } from '@/visits/state';

/** Keeps a line that begins with a Latin name in Persian order. */
const TO_LEFT = '\u200f';

const listed = (items: readonly string[]) => (items.length ? TO_LEFT + items.join('، ') : '');

export const productsLine = listed;

export const messagesLine = (s: Pick<VisitFormState, 'messages' | 'msgIds' | 'msgKeys'>): string =>
  listed(
    s.messages.map((chip) => {
      if (msgIdsOf(s, chip).length < 2) return chip;
      const picks = picksOf(s, chip);
      return `${chip} (${picks ? `${fa(picks)} پیام` : 'کدام پیام؟'})`;
    }),
  );

export const objectionsLine = (objections: string): string =>
  objections
    .split('\n')
    .flatMap((line) => line.trim() || [])
    .join('؛ ');

/** A row that nobody has filled in says nothing. */
export const miLine = (rows: readonly MiEntry[]): string =>
  rows.flatMap(({ topic, detail }) => [topic, detail.trim()].filter(Boolean).join(': ') || []).join('؛ ');

export const followupsLine = (rows: readonly FuEntry[]): string =>
  rows.flatMap(({ action, days }) => (action.trim() ? `${action} (تا ${fa(days)} روز دیگر)` : [])).join('؛ ');
