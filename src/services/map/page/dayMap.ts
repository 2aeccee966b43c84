import {
  type Layer,
  type LayerGroup,
  type Map as LeafletMap,
  layerGroup,
  type Place,
  polyline,
} from 'leaflet';
import type { DayLayers } from '@/services/map/dayMap';
import { busiestArea, orderRoute } from '@/services/map/route';
import type { PageLook, Point } from '@/services/map/types';
import { keepBubble, openBubble } from './bubble';
import { crowd, mix } from './crowd';
import { aboutDoctor, drawCheckin, drawDoctor, drawPlace, drawStop } from './dayMarks';
import { ground } from './ground';
import { mark, placed } from './marks';

/** What shows before anything is known. */
const START = { at: [35.7, 51.4] as Place, zoom: 11 };

const openedAt = performance.timing.navigationStart || Date.now();

let shown: LeafletMap | undefined;
let last: DayLayers | undefined;

/** Whose state isn't known counts as late. */
const wantedDoctors = ({ doctors, overdueOnly }: DayLayers) =>
  doctors.filter(({ due }) => !overdueOnly || due !== 'ok');

const apart = { checkins: layerGroup(), route: layerGroup(), me: layerGroup() };

function drawApart(group: LayerGroup, layers: Layer[]): void {
  group.clearLayers();
  for (const layer of layers) layer.addTo(group);
}

/** What comes from the same objects as before stays as it was drawn. */
function drawLayers(data: DayLayers, before: DayLayers | undefined): void {
  const { doctors, route, checkins, pharmacies, places, me, showRoute, overdueOnly } = data;
  mix('pharmacy', data.showPharmacies ? [pharmacies] : [], () =>
    placed(pharmacies).map(drawPlace('pharmacy')),
  );
  mix('place', data.showPlaces ? [places] : [], () => placed(places).map(drawPlace('center')));
  mix('doctor', data.showDoctors ? [doctors, overdueOnly] : [], () =>
    placed(wantedDoctors(data)).map(drawDoctor),
  );
  if (checkins !== before?.checkins) drawApart(apart.checkins, placed(checkins).map(drawCheckin));
  if (me !== before?.me)
    drawApart(
      apart.me,
      placed(me ? [me] : []).map((at) => mark(at, { look: 'me', label: 'شما' })),
    );
  if (route === before?.route && showRoute === before.showRoute) return;
  const stops = showRoute ? placed(orderRoute(route)) : [];
  const way = stops.filter(({ onLine }) => onLine).map(({ lat, lng }): Place => [lat, lng]);
  const line = polyline(way, { className: 'way', weight: 3, opacity: 0.7, interactive: false });
  drawApart(apart.route, [line, ...stops.map(drawStop)]);
}

/** What the view waits to be fitted to: a page that isn't laid out yet has no size. */
let waiting: readonly Point[] | undefined;

function fitTo(points: readonly Point[]): void {
  if (!shown) return;
  waiting = points;
  const { x, y } = shown.getSize();
  if (!x || !y) return;
  waiting = undefined;
  const places = points.map(({ lat, lng }): Place => [lat, lng]);
  if (places.length > 0) shown.fitBounds(places, { padding: [36, 36], maxZoom: 15, animate: false });
  else report(shown);
}

/** In a rep's other city lie some doctors too: with them, each would be a dot. */
function fitDay({ route, doctors, pharmacies }: DayLayers): void {
  const lists = [route, doctors, pharmacies].map((list): Point[] => placed<Point>(list));
  fitTo(busiestArea(lists.find(({ length }) => length > 0) ?? []));
}

function fitAll(data: DayLayers): void {
  const { showDoctors, showRoute, showPharmacies, showPlaces, checkins, me } = data;
  fitTo(
    placed<Point>([
      ...(showDoctors ? wantedDoctors(data) : []),
      ...(showRoute ? data.route : []),
      ...(showPharmacies ? data.pharmacies : []),
      ...(showPlaces ? data.places : []),
      ...checkins,
      ...(me ? [me] : []),
    ]),
  );
}

function report(made: LeafletMap): void {
  // before the first fit the middle means nothing
  if (waiting) return;
  const { lat, lng } = made.getCenter();
  void window.tell({ call: 'center', lat, lng });
}

function begin({ tiles }: PageLook): LeafletMap {
  const made = ground(tiles, {}).setView(START.at, START.zoom);
  made.on('moveend', () => report(made));
  made.on('resize', () => waiting && fitTo(waiting));
  for (const layer of [crowd, apart.checkins, apart.route, apart.me]) layer.addTo(made);
  return made;
}

/** The map of a rep's day. */
export function showDayMap(data: PageLook & DayLayers): void {
  const before = last;
  last = data;
  shown ??= begin(data);
  keepBubble(shown, data);
  drawLayers(data, before);

  if (before?.fitKey !== data.fitKey) fitDay(data);
  else if (before.fitAll !== data.fitAll) fitAll(data);

  const { focus } = data;
  // when the phone has opened the page anew, an earlier wish isn't one any more
  const isNew = before ? focus?.nonce !== before.focus?.nonce : Number(focus?.nonce) > openedAt;
  const [to] = placed(focus ? [focus] : []);
  if (!to || !isNew) return;
  shown.setView([to.lat, to.lng], to.zoom, { animate: false });
  const doctor = placed(data.doctors).find(({ id }) => String(id) === String(to.doctor));
  if (doctor) openBubble(aboutDoctor(doctor));
}
