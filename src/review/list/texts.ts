import { fa, hm, jdate } from '@/core/format';
import type { VisitRow } from './types';

export const whenText = ({ checkin }: VisitRow): string => `${jdate(checkin)} ${hm(checkin)}`;

/** Empty when nobody knows how long it took. */
export const durationText = ({ duration }: VisitRow): string => (duration ? `${fa(duration)} دقیقه` : '');

export const productsText = ({ products }: VisitRow): string => products?.join(', ') ?? '';
