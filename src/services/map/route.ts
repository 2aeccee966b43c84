import type { CustomerRef } from '@/services/customers/reference';
import type { Point } from './types';

/** A visit of the day's plan that has a position. What is empty may be missing, or null. */
export interface RouteStop extends Point {
  /** Of the plan's item. */
  id: number;
  name: string;
  geo?: string | null;
  /** Of the appointment, "HH:MM". */
  time?: string | null;
  state: string;
  ctype: string;
  cid: number;
  /** Whether the route's line passes here; where any stop says so, the server has set the order. */
  line?: boolean | null;
  /** Its number in the server's order. */
  n?: number | null;
}

export interface OrderedStop extends RouteStop {
  num?: number;
  onLine: boolean;
}

/** The stops in the order of the visits: the server's, or else the appointments first. */
export function orderRoute(stops: readonly RouteStop[]): OrderedStop[] {
  if (stops.some((stop) => 'line' in stop))
    return stops.map((stop) => ({ ...stop, num: stop.n ?? undefined, onLine: stop.line === true }));
  const timed = stops
    .filter(({ time }) => time)
    .sort((one, two) => (one.time === two.time ? 0 : String(one.time) < String(two.time) ? -1 : 1));
  const rest = stops.filter(({ time }) => !time);
  return [...timed, ...rest].map((stop, at) => ({ ...stop, num: at + 1, onLine: true }));
}

/** The position is that of the customer's city or of a pharmacy nearby, not the customer's own. */
export const isApprox = (geo: string | null | undefined): boolean => geo === 'city' || geo === 'pharmacy';

/** Whether the day's plan holds a visit to a customer. */
export const isPlanned = (route: readonly RouteStop[], customer: CustomerRef): boolean =>
  route.some(({ ctype, cid, state }) => `${ctype}:${cid}` === customer && state !== 'cancelled');

/** The largest group of points that lie close to one of them: a city, for a rep who works in two. */
export function busiestArea<Place extends Point>(points: readonly Place[]): Place[] {
  let busiest: Place[] = [];
  for (const { lat, lng } of points) {
    const near = points.filter((other) => Math.abs(other.lat - lat) < 0.4 && Math.abs(other.lng - lng) < 0.5);
    if (near.length > busiest.length) busiest = near;
  }
  return busiest;
}
