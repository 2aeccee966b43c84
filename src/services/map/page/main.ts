/** Runs in the map page, not in the app: see `scripts/map-page.ts`. */
import './olderViews';
import type { DayLayers, DayMapCall } from '@/services/map/dayMap';
import type { MapView, PageLook, PinMapData } from '@/services/map/types';
import { showDayMap } from './dayMap';
import { wear } from './ground';
import { showPinMap } from './pinMap';

type PageData = PageLook & (({ map: 'pin' } & PinMapData) | ({ map: 'day' } & DayLayers));

declare global {
  interface Window {
    show: (data: PageData) => void;
    tell: (message: MapView | DayMapCall) => Promise<unknown>;
  }
}

/** One page for both maps: each of its own would carry the library once more. */
window.show = (data) => {
  wear(data);
  if (data.map === 'pin') showPinMap(data);
  else showDayMap(data);
};
