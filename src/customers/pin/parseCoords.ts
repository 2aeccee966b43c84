import { en } from '@/core/format';
import type { Point } from '@/services/map';

const EMPTY = 'مختصات یا لینک نقشه را بنویسید.';
const SHORT =
  'لینک کوتاه گوگل‌مپ خوانده نمی‌شود. در گوگل‌مپ روی همان نقطه انگشت نگه دارید و عدد‌هایی را که بالا یا پایین صفحه می‌آید (مثل ۳۵٫۷۲۱۹، ۵۱٫۳۳۴۷) کپی کنید.';
const NOWHERE =
  'مختصاتی در این متن پیدا نشد. دو عدد عرض و طول جغرافیایی (مثل ۳۵٫۷۲۱۹، ۵۱٫۳۳۴۷) یا لینک کامل گوگل‌مپ بنویسید.';

/** They name no place: only their server knows where they lead. */
const SHORT_LINKS = /(maps\.app\.)?goo\.gl/i;

const N = String.raw`(-?\d{1,3}(?:\.\d+)?)`;
const BLANK = String.raw`(?:\s|\+|%20)*`;

/** Where two coordinates stand in a text, the most exact place first. */
const FORMS = [
  // the place itself, in the data of a full link
  new RegExp(`!3d${N}!4d${N}`),
  new RegExp(`[?&](?:q|query|ll|destination|center)=${N}${BLANK}(?:,|%2C)${BLANK}${N}`, 'i'),
  // what the map showed
  new RegExp(`@${N},${N}`),
  new RegExp(`^${N}(?:\\s*,\\s*|\\s+)${N}$`),
];

const isWithin = (value: number, from: number, to: number) => value >= from && value <= to;

/** Some write the longitude first: in and around Iran the two can't be mistaken for each other. */
function pointOf(first: number, second: number): Point {
  const isSwapped = isWithin(first, 43, 64) && isWithin(second, 24, 41);
  return isSwapped ? { lat: second, lng: first } : { lat: first, lng: second };
}

const isPlace = ({ lat, lng }: Point) =>
  isWithin(lat, -90, 90) && isWithin(lng, -180, 180) && (lat !== 0 || lng !== 0);

/** Reads a pair of coordinates or a map's link; fails with what the user can do about it. */
export function parseCoords(typed: string): Point {
  const text = en(typed.trim()).replaceAll('٫', '.').replaceAll('،', ',');
  if (!text) throw new Error(EMPTY);
  if (SHORT_LINKS.test(text)) throw new Error(SHORT);
  for (const form of FORMS) {
    const [, first, second] = form.exec(text) ?? [];
    if (first === undefined || second === undefined) continue;
    const point = pointOf(Number(first), Number(second));
    if (isPlace(point)) return point;
  }
  throw new Error(NOWHERE);
}
