import {
  divIcon,
  type LayerGroup,
  type Map as LeafletMap,
  layerGroup,
  type Marker,
  type Place,
  polyline,
} from 'leaflet';
import { MarkerClusterGroup } from 'leaflet.markercluster';
import type { CheckinMark, DayLayers, DoctorMark, PlaceMark } from '@/services/map/dayMap';
import { busiestArea, isApprox, type OrderedStop, orderRoute } from '@/services/map/route';
import type { PageLook, Point } from '@/services/map/types';
import { keepBubble, openBubble, type Subject } from './bubble';
import { ground } from './ground';
import { mark, placed } from './marks';
import { persian } from './number';

/** What shows before anything is known. */
const START = { at: [35.7, 51.4] as Place, zoom: 11 };

const DUE: Record<string, string> = { overdue: 'عقب از فرکانس', soon: 'نزدیک سررسید', ok: 'به‌موقع' };
const LABS = ['lab', 'distributor', 'fda'];

let shown: LeafletMap | undefined;
let last: DayLayers | undefined;

const aboutWhere = (geo: string | null | undefined) =>
  isApprox(geo) && (geo === 'city' ? 'موقعیت تقریبی (مرکز شهر)' : 'موقعیت تقریبی (داروخانه مرتبط)');

const faint = ({ geo }: { geo?: string | null }) => (isApprox(geo) ? 'faint' : '');

const open = (about: Subject, at?: Marker) => {
  if (shown) openBubble(shown, at?.getLatLng() ?? [about.lat, about.lng], about);
};

function aboutDoctor(doctor: DoctorMark): Subject {
  const { id, due, rank, badge, specialty_fa } = doctor;
  const lines = [specialty_fa, DUE[due ?? ''], aboutWhere(doctor.geo)];
  return { ...doctor, customer: id ? `doctor:${id}` : null, rank: badge || rank, lines };
}

function drawDoctor(doctor: DoctorMark): Marker {
  const isKol = [doctor.badge, doctor.rank].includes('KOL');
  return mark(doctor, {
    look: `dot ${doctor.due ?? ''} ${faint(doctor)} ${isKol ? 'kol' : ''}`,
    label: doctor.name,
    onTap: (at) => open(aboutDoctor(doctor), at),
  });
}

const drawPlace = (usual: string) => (place: PlaceMark) => {
  const { id, name, ctype, kind, geo } = place;
  const look = usual === 'pharmacy' ? 'violet' : LABS.includes(kind ?? '') ? 'cyan' : 'accent';
  const customer = id ? `${ctype || usual}:${id}` : null;
  return mark(place, {
    look: `dot ${look} ${faint(place)}`,
    label: name,
    onTap: (at) => open({ ...place, customer, lines: [aboutWhere(geo)] }, at),
  });
};

function drawCheckin(checkin: CheckinMark): Marker {
  const { name, time } = checkin;
  const lines = [time ? `ورود ساعت ${time.replace(/\d/g, (digit) => persian(+digit))}` : 'ورود ثبت‌شده'];
  return mark(checkin, {
    look: 'checkin',
    text: '✓',
    label: `ورود: ${name}`,
    onTap: () => open({ ...checkin, customer: null, lines }),
  });
}

function drawStop(stop: OrderedStop, at: number, all: readonly OrderedStop[]): Marker {
  const { name, num, ctype, cid, geo } = stop;
  const before = all.slice(0, at).filter(({ lat, lng }) => lat === stop.lat && lng === stop.lng);
  return mark(stop, {
    look: `stop ${isApprox(geo) ? 'approx' : ''} ${num ? '' : 'plain'}`,
    text: num ? persian(num) : '',
    label: num ? `${persian(num)}. ${name}` : name,
    // stops in one house stand side by side
    aside: before.length * 24,
    isAbove: true,
    onTap: () =>
      open({ ...stop, customer: ctype && cid ? `${ctype}:${cid}` : null, lines: [aboutWhere(geo)] }),
  });
}

/** Marks that are too many to be drawn one by one. `look` colours the bubbles, `what` names what is in them. */
const clustered = (look: string, what: string) =>
  new MarkerClusterGroup({
    maxClusterRadius: 44,
    showCoverageOnHover: false,
    animate: false,
    clusterLabel: (cluster: { getChildCount(): number }) => `${persian(cluster.getChildCount())} ${what}`,
    iconCreateFunction: (cluster: { getChildCount(): number }) => {
      const count = document.createElement('span');
      count.textContent = persian(cluster.getChildCount());
      return divIcon({ className: `cluster ${look}`, html: count, iconSize: [40, 40] });
    },
  });

interface DrawnLayer {
  group: LayerGroup;
  /** What it was drawn from. */
  from: readonly unknown[];
}

const layer = (group: LayerGroup): DrawnLayer => ({ group, from: [] });
const layers = {
  pharmacies: layer(clustered('violet', 'داروخانه')),
  places: layer(clustered('accent', 'مرکز')),
  doctors: layer(clustered('doctors', 'پزشک')),
  checkins: layer(layerGroup()),
  route: layer(layerGroup()),
  me: layer(layerGroup()),
};

/** Draws a layer anew only when it was made from something else. */
function put(name: keyof typeof layers, isOn: boolean, from: readonly unknown[], draw: () => Marker[]): void {
  const drawn = layers[name];
  const { group } = drawn;
  if (!shown) return;
  if (!isOn) return void group.remove();
  if (drawn.from.length === 0 || from.some((part, at) => part !== drawn.from[at])) {
    drawn.from = from;
    group.clearLayers();
    const marks = draw();
    if (group instanceof MarkerClusterGroup) group.addLayers(marks);
    else for (const one of marks) one.addTo(group);
  }
  group.addTo(shown);
}

function drawLayers(data: DayLayers): void {
  const { doctors, route, checkins, pharmacies, places, me, overdueOnly } = data;
  const isWanted = ({ due }: DoctorMark) => !overdueOnly || due !== 'ok';
  put('pharmacies', data.showPharmacies, [pharmacies], () => placed(pharmacies).map(drawPlace('pharmacy')));
  put('places', data.showPlaces, [places], () => placed(places).map(drawPlace('center')));
  put('doctors', data.showDoctors, [doctors, overdueOnly], () =>
    placed(doctors).filter(isWanted).map(drawDoctor),
  );
  put('checkins', true, [checkins], () => placed(checkins).map(drawCheckin));
  put('route', data.showRoute, [route], () => {
    const stops = placed(orderRoute(route));
    const line = stops.filter(({ onLine }) => onLine).map(({ lat, lng }): Place => [lat, lng]);
    polyline(line, { className: 'way', weight: 4, interactive: false }).addTo(layers.route.group);
    return stops.map(drawStop);
  });
  put('me', !!me, [me], () => placed(me ? [me] : []).map((at) => mark(at, { look: 'me', label: 'شما' })));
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
      ...(showDoctors ? data.doctors : []),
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
  return made;
}

/** The map of a rep's day. */
export function showDayMap(data: PageLook & DayLayers): void {
  const before = last;
  last = data;
  shown ??= begin(data);
  keepBubble(data);
  drawLayers(data);

  if (before?.fitKey !== data.fitKey) fitDay(data);
  else if (before.fitAll !== data.fitAll) fitAll(data);

  const { focus } = data;
  // when the phone has opened the page anew, an earlier wish isn't one any more
  const isNew = before ? focus?.nonce !== before.focus?.nonce : Number(focus?.nonce) > openedAt();
  if (!focus || !isNew) return;
  shown.setView([focus.lat, focus.lng], focus.zoom, { animate: false });
  const doctor = placed(data.doctors).find(({ id }) => String(id) === String(focus.doctor));
  if (doctor) open(aboutDoctor(doctor));
}

const openedAt = () => performance.timing.navigationStart;
