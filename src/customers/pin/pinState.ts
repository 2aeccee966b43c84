import type { MapView, MoveTarget, Point } from '@/services/map';

/** Tehran, as a whole. */
export const DEFAULT_START: MapView = { lat: 35.6997, lng: 51.338, zoom: 11 };

/** As near as a single building. */
const NEAR = 18;

export interface PinState {
  /** Counts the openings; the picker stays mounted between them. */
  opening: number;
  isOpen: boolean;
  /** What lies under the pin: the point that would be confirmed. */
  view: MapView;
  goto: MoveTarget | null;
  /** Where the phone was found. */
  me: Point | null;
}

export const closedPin: PinState = { opening: 0, isOpen: false, view: DEFAULT_START, goto: null, me: null };

/** Each opening begins at its own start: a second place must not get the first one's position. */
export const openPin = (state: PinState, start: MapView): PinState => ({
  ...state,
  opening: state.opening + 1,
  isOpen: true,
  view: start,
  goto: null,
});

/** The map counts in whole pixels: it may rest a little beside the point that it was sent to. */
function isSame(a: MapView, b: MapView): boolean {
  const pixel = 360 / 256 / 2 ** a.zoom;
  return a.zoom === b.zoom && Math.abs(a.lat - b.lat) < pixel && Math.abs(a.lng - b.lng) < pixel;
}

export const movePin = (state: PinState, view: MapView): PinState =>
  isSame(state.view, view) ? state : { ...state, view };

/** `now` tells this move from an earlier one to the same point. */
export function sendPin(state: PinState, { lat, lng }: Point, now: number): PinState {
  const view = { lat, lng, zoom: NEAR };
  return { ...state, view, goto: { ...view, nonce: now } };
}

/** A position that took long to find is only marked when the user has moved the map since `asked`. */
export function locatePin(state: PinState, { lat, lng }: Point, now: number, asked: PinState): PinState {
  if (!state.isOpen || state.opening !== asked.opening) return state;
  const marked = { ...state, me: { lat, lng } };
  return state.view === asked.view ? sendPin(marked, { lat, lng }, now) : marked;
}
