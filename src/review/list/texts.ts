import { fa, when } from '@/core/format';
import type { ListedVisit } from './types';

export const whenText = ({ checkin }: ListedVisit): string => when(checkin);

/** Empty when nobody knows how long it took. */
export const durationText = ({ duration }: ListedVisit): string => (duration ? `${fa(duration)} دقیقه` : '');

export const productsText = ({ products }: ListedVisit): string => products?.join(', ') ?? '';
