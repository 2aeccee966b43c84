/*
 * Answers one request with everything the map of a rep's day shows: target doctors, the route,
 * check-ins, and pharmacies and other places nearby. The handler settles the rep and the day, then
 * layersOf builds each layer from the same company data and takes the route from routeOf.
 * Customers without a position are left off the map, but for doctors and route stops their number
 * is reported beside the layer. dueOf is shared with the list of doctors nearby, so both judge a
 * doctor by the same limits.
 */
import { z } from 'zod';
import { isoDay } from '@/core/format';
import type { DayMapData, DayMapLayers } from '@/day/map/DayMapData';
import type { RouteStop } from '@/services/map/route';
import type { Company } from '../../company/company';
import { type Customer, customerOf, titleOf } from '../../company/customers/customers';
import { isRep, type Person, teamOf } from '../../company/people/people';
import type { Feature } from '../../ground/feature';
import { day } from '../records/payload';
import { entriesOf, isOrdered } from './entries';
import { targetsOf } from './overdue';
import { positionOf } from './placing';
import { whose } from './whose';

/** More of them no phone draws well. */
const MOST_PLACES = 2000;

/** A rep's customers on the map, with the route and the check-ins of a day. */
export const map: Feature = ({ call, company }) => {
  call(
    'GET /map',
    { query: z.strictObject({ d: day.optional(), rep: z.string().optional() }) },
    ({ query, ...viewer }): DayMapData => {
      const rep = whose(company, viewer, query.rep);
      // The day stays ISO text throughout: it is matched against the start of each check-in and
      // compared with today to set can_edit, which holds for today and later.
      const shown = query.d ?? isoDay();
      return {
        day: shown,
        rep: { id: Number(rep.id), name: rep.name },
        reps: isRep(viewer) ? [] : teamOf(company, viewer).map(({ id, name, area }) => ({ id, name, area })),
        data: layersOf(company, rep, shown),
      };
    },
  );
};

/** How the next visit stands by the days since the last one. */
export const dueOf = ({ gap, due_days }: { gap: number; due_days: number }) =>
  gap > due_days ? 'overdue' : gap > due_days * 0.75 ? 'soon' : 'ok';

function layersOf(company: Company, rep: Person, shown: string): DayMapLayers {
  const targets = targetsOf(company, rep);
  // A doctor without a position is dropped here and turns up only in doctors_unplaced. With
  // due_days 30, dueOf gives 'ok' up to a gap of 22, 'soon' from 23 to 30 and 'overdue' from 31.
  const doctors = targets.flatMap((doctor) => {
    const { id, title: name, badge, rank, specialty_fa } = doctor;
    const customer = customerOf(company, { ctype: 'doctor', cid: id });
    const at = customer && positionOf(company, customer);
    return at ? [{ id, name, ...at, badge, rank, specialty_fa, due: dueOf(doctor) }] : [];
  });
  const cities = new Set(
    company.customers.filter(({ reps }) => reps.includes(rep.id)).map(({ city }) => city),
  );
  // These needn't be the rep's own customers: anyone but a doctor counts who has an exact location
  // in a city where the rep has a customer.
  const around = company.customers.filter(
    ({ type, city, geo, lat }) => type !== 'doctor' && geo === 'exact' && lat && cities.has(city),
  );
  // The limit is applied before positions are looked up, and to pharmacies and other places
  // separately, so together they can reach twice MOST_PLACES.
  const marksOf = (customers: Customer[]) =>
    customers.slice(0, MOST_PLACES).flatMap((customer) => {
      const { id, type: ctype, kind } = customer;
      const at = positionOf(company, customer);
      return at ? [{ id, name: titleOf(customer), ...at, ctype, kind }] : [];
    });

  return {
    day: shown,
    doctors,
    ...routeOf(company, rep, shown),
    checkins: company.visits.flatMap((visit) => {
      const { id, rep_id, checkin, lat, lng } = visit;
      if (String(rep_id) !== rep.id || !checkin.startsWith(shown) || !lat || !lng) return [];
      // A check-in whose customer isn't found stays on the map, since it has coordinates of its
      // own.
      const customer = customerOf(company, visit);
      return [{ id, name: customer ? titleOf(customer) : '', lat, lng, time: checkin.slice(11, 16) }];
    }),
    pharmacies: marksOf(around.filter(({ kind }) => kind === 'pharmacy')),
    places: marksOf(around.filter(({ kind }) => kind !== 'pharmacy')),
    can_edit: shown >= isoDay(),
    doctors_unplaced: targets.length - doctors.length,
  };
}

/** The day's visits: numbered as the rep ordered them, or else by the hours of the appointments. */
function routeOf(company: Company, rep: Person, shown: string) {
  // Entries without a customer go first, so that route_unplaced counts only visits that could have
  // had a place on the map.
  const visits = entriesOf(company, rep.id, (one) => one === shown).filter(({ customer }) => customer);
  const stops = visits.flatMap((entry) => {
    const { id, label: name, time, state, ctype, cid } = entry;
    const customer = ctype && cid ? customerOf(company, { ctype, cid }) : undefined;
    const at = customer && positionOf(company, customer);
    return at && ctype && cid ? [{ id, name, ...at, time, state, ctype, cid }] : [];
  });
  const isSet = isOrdered(company, rep.id, shown);
  const timed = stops.filter(({ time, state }) => time && state !== 'cancelled');
  // An order set by the rep wins over hours. Without it, at least two timed stops that aren't
  // cancelled are needed, as one alone makes no line.
  const mode = isSet ? 'ordered' : timed.length > 1 ? 'fixed' : null;
  // Only stops on the line use up a number, in the order that entriesOf gave. In 'fixed' mode,
  // stops at 09:00, without a time, and at 12:00 get 1, null and 2.
  let last = 0;
  const route = stops.map((stop): RouteStop => {
    const line = mode !== null && stop.state !== 'cancelled' && (isSet || !!stop.time);
    return { ...stop, line, n: line ? ++last : null };
  });
  return { route, route_mode: mode, route_unplaced: visits.length - route.length };
}
