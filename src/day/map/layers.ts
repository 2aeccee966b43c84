import { fa } from '@/core/format';
import type { DayMapLayers } from './DayMapData';

type Listed = 'doctors' | 'route' | 'checkins' | 'pharmacies' | 'places';

/** The layers with all of their lists, whatever the server left out. */
export type WholeLayers = Omit<DayMapLayers, Listed> & {
  [List in Listed]: NonNullable<DayMapLayers[List]>;
};

export const wholeLayers = (data: DayMapLayers): WholeLayers => ({
  ...data,
  // what has thousands of rows stays the same object: `rows` would copy it
  doctors: data.doctors ?? [],
  route: data.route ?? [],
  checkins: data.checkins ?? [],
  pharmacies: data.pharmacies ?? [],
  places: data.places ?? [],
});

/** What the map can't show of the rep's doctors and of the day. */
export const unplacedNote = ({ doctors_unplaced, route_unplaced }: DayMapLayers): string =>
  [
    Number(doctors_unplaced) > 0 &&
      `${fa(doctors_unplaced)} پزشک دیگر فهرست هدف فعلی موقعیت ندارد و روی نقشه نیست`,
    Number(route_unplaced) > 0 && `${fa(route_unplaced)} برنامه این روز موقعیت ندارد و در مسیر نیامده`,
  ]
    .filter(Boolean)
    .join('؛ ');

/** The map's height, beside its panel or above it. */
export const mapHeight = (windowHeight: number, isBeside: boolean): number =>
  Math.round(isBeside ? Math.max(420, windowHeight - 230) : Math.max(320, 0.55 * windowHeight));
