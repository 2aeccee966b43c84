import { control, gridLayer, type Map as LeafletMap, map } from 'leaflet';
import type { PageLook } from '@/services/map/types';
import { persianNumber } from './number';
import { pictures } from './pictures';

/** The map with its pictures, and a grid where there are none. It needs a first view. */
export function ground(tiles: string, options: object): LeafletMap {
  const made = map('map', { attributionControl: false, zoomControl: false, maxZoom: 19, ...options });
  control.zoom({ position: 'bottomright', zoomInTitle: 'نزدیک‌تر', zoomOutTitle: 'دورتر' }).addTo(made);
  gridLayer({ className: 'grid' }).addTo(made);
  pictures(tiles).addTo(made);
  made.on('move', () => drawScale(made));
  made.on('resize', () => drawScale(made));
  return made;
}

export function wear({ colors, isDark }: PageLook): void {
  const { classList, style } = document.documentElement;
  classList.toggle('dark', isDark);
  for (const name of Object.keys(colors)) style.setProperty(`--${name}`, colors[name] ?? null);
}

/** How long the scale is at most. */
const SCALE_PX = 90;

/** How far a round distance reaches on the screen. */
function drawScale(shown: LeafletMap): void {
  const scale = document.getElementById('scale');
  const { y } = shown.getSize();
  if (!scale || !y) return;
  const ends = [0, SCALE_PX].map((x) => shown.containerPointToLatLng([x, y / 2])) as [never, never];
  const most = shown.distance(...ends);
  const unit = 10 ** Math.floor(Math.log10(most));
  const round = unit * (most >= 5 * unit ? 5 : most >= 2 * unit ? 2 : 1);
  scale.style.width = `${(SCALE_PX * round) / most}px`;
  scale.textContent = round < 1000 ? `${persianNumber(round)} متر` : `${persianNumber(round / 1000)} کیلومتر`;
}
