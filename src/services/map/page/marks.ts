import { divIcon, type Marker, marker } from 'leaflet';
import type { Point } from '@/services/map/types';

/** Room for a finger; what is drawn in it is smaller. */
const TOUCH = 36;

interface MarkLook {
  /** Names of styles. */
  look: string;
  /** For who doesn't see it. */
  label: string;
  text?: string;
  /** By how many pixels it stands beside its point, and above it. */
  aside?: number;
  lift?: number;
  onTap?: (at: Marker) => void;
}

/** A point on the map. Texts come from people, so they never become markup. */
export function mark(at: Point, { look, label, text = '', aside = 0, lift = 0, onTap }: MarkLook): Marker {
  const face = document.createElement('span');
  face.className = look;
  face.textContent = text;
  const made = marker([at.lat, at.lng], {
    icon: divIcon({
      className: 'mark',
      html: face,
      iconSize: [TOUCH, TOUCH],
      iconAnchor: [TOUCH / 2 - aside, TOUCH / 2 + lift],
    }),
    zIndexOffset: lift * 1000,
  });
  made.on('add', () => made.getElement()?.setAttribute('aria-label', label));
  made.on('click', () => onTap?.(made));
  return made;
}

/** Those that have a position, as numbers. */
export const placed = <Item extends Point>(items: readonly Item[]): Item[] =>
  items
    .filter(({ lat, lng }) => lat && lng && Number.isFinite(+lat) && Number.isFinite(+lng))
    .map((item) => Object.assign({}, item, { lat: +item.lat, lng: +item.lng }));
