import { circleMarker, type Map as LeafletMap, layerGroup } from 'leaflet';
import type { Mark, PageLook, PinMapData } from '@/services/map/types';
import { ground } from './ground';

const marks = layerGroup();
let shown: LeafletMap | undefined;
let followed: number | undefined;

function begin({ tiles, start }: PageLook & PinMapData): LeafletMap {
  document.getElementById('pin')?.removeAttribute('hidden');
  const made = ground(tiles, {
    // The pin stays over its point: the map stops with the finger, and zooms about its middle.
    inertia: false,
    touchZoom: 'center',
    doubleClickZoom: 'center',
    scrollWheelZoom: 'center',
  });
  const report = ({ lat, lng } = made.getCenter()) => window.tell({ lat, lng, zoom: made.getZoom() });
  made.on('moveend', () => report());
  made.on('click', ({ latlng }) => {
    void report(latlng);
    made.panTo(latlng);
  });
  marks.addTo(made);
  return made.setView([start.lat, start.lng], start.zoom);
}

function draw({ lat, lng, label, color }: Mark) {
  const text = document.createElement('span');
  text.textContent = label;
  circleMarker([lat, lng], { radius: 8, color: '#fff', weight: 2, fillColor: color, fillOpacity: 1 })
    .bindTooltip(text, { permanent: true, direction: 'bottom', offset: [0, 8] })
    .addTo(marks);
}

/** A map under a pin in its middle. */
export function showPinMap(data: PageLook & PinMapData) {
  shown ??= begin(data);
  const { goto, pin } = data;
  document.getElementById('pin')?.setAttribute('fill', pin);
  marks.clearLayers();
  data.marks.forEach(draw);
  if (!goto || goto.nonce === followed) return;
  followed = goto.nonce;
  shown.setView([goto.lat, goto.lng], goto.zoom, { animate: false });
}
