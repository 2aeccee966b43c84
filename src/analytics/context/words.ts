import { compact } from '@/core/charts';
import { fa, num, pct } from '@/core/format';
import { splitRef } from '@/services/customers';
import type { BiAnswerContext, BiTile } from './BiAnswer';
import type { BiFigure } from './BiBlock';

const NONE = '—';

const isFigure = (value: BiFigure): value is number => Number.isFinite(value);

/** A fraction as whole percent; a missing one isn't 0. */
export const pctOrNone = (value: BiFigure): string => (isFigure(value) ? pct(value) : NONE);

/** Tenths, a half up. */
export const dec = (value: BiFigure): string => (isFigure(value) ? fa(Math.round(value * 10) / 10) : NONE);

/** A figure and the word that stands after it in smaller type, if any. */
export function valueParts(unit: string | null | undefined, value: BiFigure): [text: string, unit?: string] {
  if (!isFigure(value)) return [NONE];
  switch (unit) {
    case 'pct':
      return [pctOrNone(value)];
    case 'score':
      return [dec(value), 'از ۱۰۰'];
    case 'rate':
      return [dec(value)];
    case 'rial':
      return [compact(value), 'ریال'];
    default:
      return [num(value)];
  }
}

/** A figure in one text. Amounts are rials here, and say so. */
export function fmt(unit: string | null | undefined, value: BiFigure): string {
  const [text, word] = valueParts(unit, value);
  return unit === 'rial' && word ? `${text} ${word}` : text;
}

interface ChangeWords {
  text: string;
  tone: 'good' | 'bad' | 'neutral';
  /** The change itself. */
  lead: string;
  /** What it is measured against. */
  tail: string;
}

/** The change of a figure in words; none where nothing is known of one. */
export function deltaWords(
  { unit, delta, delta_kind, good }: Pick<BiTile, 'unit' | 'delta' | 'delta_kind' | 'good'>,
  against: string | null | undefined,
): ChangeWords | undefined {
  if (!isFigure(delta)) return undefined;
  const isShare = delta_kind !== 'pp';
  const size = Math.round(Math.abs(delta) * (isShare || unit === 'pct' ? 100 : 1));
  const tail = against ? `از ${against}` : '';
  const said = (lead: string, tone: ChangeWords['tone']) => ({
    text: `${lead} ${tail}`.trim(),
    tone,
    lead,
    tail,
  });
  if (size === 0) return said('بدون تغییر', 'neutral');
  const amount = `${fa(size)}${isShare ? '٪' : unit === 'pct' ? ' واحد درصد' : ' امتیاز'}`;
  const isRise = delta > 0;
  const tone = good === 'none' ? 'neutral' : isRise === (good === 'up') ? 'good' : 'bad';
  return said(`${isRise ? '▲' : '▼'} ${amount}`, tone);
}

/** What a page shows, in one line. */
export function contextText(context: BiAnswerContext | null | undefined, view: string): string {
  const { period, compare, chips, scope } = context ?? {};
  return [
    view,
    period?.label,
    compare?.label && `مقایسه با ${compare.label}`,
    ...(chips ?? []).map(({ label }) => label),
    scope,
  ]
    .filter(Boolean)
    .join(' · ');
}

/** A customer's page. */
export function customerHref(ref: string | null | undefined): `/customer/${string}/${string}` | undefined {
  const parts = splitRef(ref ?? '');
  return parts ? `/customer/${parts.ctype}/${parts.cid}` : undefined;
}
