import { type Map as LeafletMap, type Place, popup } from 'leaflet';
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

const bubble = popup({ closeButton: false, minWidth: 216, maxWidth: 260, autoPanPadding: [12, 12] });
const box = document.createElement('div');
box.dir = 'rtl';
let subject: Subject | undefined;
let day: Day | undefined;
/** Taps that the app hasn't answered yet. */
const asked = new Set<CustomerRef>();

export function openBubble(shown: LeafletMap, at: Place, about: Subject): void {
  subject = about;
  draw();
  bubble.setLatLng(at).setContent(box).openOn(shown);
}

/** What is open goes with its plan. Otherwise it shows what became of it, without moving the map. */
export function keepBubble(next: Day): void {
  if (day && day.fitKey !== next.fitKey) bubble.close();
  day = next;
  draw();
}

function add(name: string, text: string, look: string): HTMLElement {
  const made = document.createElement(name);
  made.className = look;
  made.textContent = text;
  box.appendChild(made);
  return made;
}

function button(text: string, run: () => void, isBusy = false): void {
  const made = add('button', text, isBusy ? 'busy' : '') as HTMLButtonElement;
  made.disabled = isBusy;
  made.onclick = run;
}

function draw(): void {
  box.textContent = '';
  if (!subject || !day) return;
  const { customer, name, rank, lines, lat, lng } = subject;
  add('b', name, 'name');
  if (rank) add('bdi', rank, 'rank');
  for (const line of lines) if (line) add('p', line, '');
  if (customer) {
    drawPlan(customer, day);
    button('پرونده', () => void window.tell({ call: 'open', customer }));
  }
  button('مسیریابی', () => void window.tell({ call: 'navigate', lat, lng, label: name }));
}

function drawPlan(customer: CustomerRef, { route, canEdit, adding, fitKey }: Day): void {
  if (isPlanned(route, customer)) return void add('span', '✓ در برنامه', 'planned');
  if (!canEdit) return;
  const send = async () => {
    asked.add(customer);
    draw();
    // the app has told of a failure
    await window.tell({ call: 'add', customer, fitKey }).catch(() => {});
    asked.delete(customer);
    draw();
  };
  button('افزودن به برنامه', send, asked.has(customer) || adding.includes(customer));
}
