import { fa } from '@/core/format';

/** A distance in metres, from a thousand on in kilometres. */
export const distanceText = (dist: number): string =>
  Math.round(dist) < 1000 ? `${fa(Math.round(dist))} متر` : `${fa((dist / 1000).toFixed(1))} کیلومتر`;
