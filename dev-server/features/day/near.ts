import { z } from 'zod';
import { minutes } from '@/core/format';
import { distanceM } from '@/core/location/proof';
import type { NearDoctor } from '@/day/map/side/NearDoctor';
import { customerOf } from '../../company/customers/customers';
import type { Feature } from '../../ground/feature';
import { day } from '../records/payload';
import { hoursOn } from './entries';
import { dueOf } from './map';
import { targetsOf } from './overdue';
import { positionOf } from './placing';
import { whose } from './whose';

/** How far a rep goes for another visit, in metres, and how many doctors are offered. */
const FAR = 10_000;
const MOST = 8;

/** Target doctors around a point who should be visited again, the nearest first; also those in the plan already. */
export const near: Feature = ({ call, company }) => {
  call(
    'GET /near',
    {
      query: z.strictObject({
        lat: z.coerce.number(),
        lng: z.coerce.number(),
        d: day,
        rep: z.string().optional(),
      }),
    },
    ({ query: { lat, lng, d, rep }, ...viewer }): NearDoctor[] =>
      targetsOf(company, whose(company, viewer, rep))
        .filter((doctor) => dueOf(doctor) !== 'ok')
        .flatMap(({ id, title: name, rank }) => {
          const customer = customerOf(company, { ctype: 'doctor', cid: id });
          const at = customer && positionOf(company, customer);
          if (!at) return [];
          const open = hoursOn(customer, d);
          return {
            id,
            name,
            rank,
            ...at,
            dist: Math.round(distanceM(lat, lng, at.lat, at.lng)),
            hours: open && `${minutes(open[0])} تا ${minutes(open[1])}`,
            closed: !open && customer.schedule.length > 0,
          };
        })
        .filter(({ dist }) => dist <= FAR)
        .sort((one, two) => one.dist - two.dist)
        .slice(0, MOST),
  );
};
