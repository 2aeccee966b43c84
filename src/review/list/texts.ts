import { fa, when } from '@/core/format';
import { figure } from '@/core/reads';
import type { ListedVisit } from './types';

export const whenText = ({ checkin }: ListedVisit): string => when(checkin);

/** Empty when nobody knows how long it took. The number stays with its word. */
export const durationText = ({ duration }: ListedVisit): string =>
  figure(duration) ? `${fa(duration)}\u00a0دقیقه` : '';

export const productsText = ({ products }: ListedVisit): string => products?.join(', ') ?? '';
