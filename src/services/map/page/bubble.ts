import { type Map as LeafletMap, type Marker, popup } from 'leaflet';
import type { CustomerRef } from '@/services/customers/reference';
import type { DayLayers } from '@/services/map/dayMap';
import { isPlanned } from '@/services/map/route';
import type { Point } from '@/services/map/types';

/** What a tap on the map tells about. */
export interface Subject extends Point {
  /** None when the server didn't say whose page it has. */
  customer: CustomerRef | null;
  name: string;
  rank?: string | null;
  lines: readonly (string | false | null | undefined)[];
}

type Day = Pick<DayLayers, 'route' | 'canEdit' | 'adding' | 'fitKey'>;

const bubble = popup({ closeButton: false, minWidth: 200, maxWidth: 220, autoPanPadding: [12, 12] });
const box = document.createElement('div');
box.dir = 'rtl';
// the map takes a tap on a button that is drawn anew meanwhile for one beside the bubble, and closes it
box.onclick = (event) => event.stopPropagation();
let shown: LeafletMap | undefined;
let subject: Subject | undefined;
let day: Day | undefined;
/** Taps that the app hasn't answered yet. */
const asked = new Set<CustomerRef>();

/** At its mark, which may stand beside its place, or else right there. */
export function openBubble(about: Subject, at?: Marker): void {
  subject = about;
  draw();
  if (shown)
    bubble
      .setLatLng(at?.getLatLng() ?? [about.lat, about.lng])
      .setContent(box)
      .openOn(shown);
}

/** What is open goes with its plan. Otherwise it shows what became of it, without moving the map. */
export function keepBubble(on: LeafletMap, next: Day): void {
  shown = on;
  if (day && day.fitKey !== next.fitKey) bubble.close();
  day = next;
  draw();
}

function add(name: string, text: string, look = '', to: HTMLElement = box): HTMLElement {
  const made = document.createElement(name);
  made.className = look;
  made.textContent = text;
  return to.appendChild(made);
}

function draw(): void {
  box.textContent = '';
  if (!subject || !day) return;
  const { customer, name, rank, lines, lat, lng } = subject;
  add('b', name);
  if (rank) add('bdi', rank, 'rank');
  for (const line of lines) if (line) add('p', line);
  const buttons = add('div', '', 'buttons');
  if (customer) {
    drawPlan(buttons, customer, day);
    add('button', 'پرونده', '', buttons).onclick = () => window.tell({ call: 'open', customer });
  }
  add('button', 'مسیریابی', '', buttons).onclick = () =>
    window.tell({ call: 'navigate', lat, lng, label: name });
}

function drawPlan(to: HTMLElement, customer: CustomerRef, { route, canEdit, adding, fitKey }: Day): void {
  if (isPlanned(route, customer)) return void add('span', '✓ در برنامه', 'planned', to);
  if (!canEdit) return;
  const button = add('button', 'افزودن به برنامه', 'plan', to) as HTMLButtonElement;
  button.disabled = asked.has(customer) || adding.includes(customer);
  button.onclick = async () => {
    asked.add(customer);
    draw();
    // the app has told of a failure
    await window.tell({ call: 'add', customer, fitKey }).catch(() => {});
    asked.delete(customer);
    draw();
  };
}
