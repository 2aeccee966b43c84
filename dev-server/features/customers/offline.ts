import { gzipSync } from 'node:zlib';
import { z } from 'zod';
import type { OfflineListsAnswer } from '@/services/customers';
import type { Company } from '../../company/company';
import { type Customer, centersOf, kinds, specialties } from '../../company/customers/customers';
import { isRep, lineOf, type Viewer } from '../../company/people/people';
import { gradeFor } from '../../company/periods/gradeRules';
import type { Visit } from '../../company/visits/visits';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';

const query = z.strictObject({ all: z.literal('1').optional() });

/** The lists with which a rep works without a connection. */
export const offline: Feature = ({ call, company }) => {
  call('GET /rep/offline', { query }, ({ query: { all }, reply, ...viewer }) => {
    if (!isRep(viewer)) throw new Refusal(403, 'این بخش برای مدرپ‌هاست.');
    const { id } = viewer.person;
    const visits = lastVisits(company, Number(id));
    const answer: OfflineListsAnswer = {
      mine: company.customers
        .filter(({ reps }) => reps.includes(id))
        .map((customer) => {
          const { type, name, city, address, kind, targets } = customer;
          const last = visits.get(`${type}:${customer.id}`);
          return {
            ctype: type,
            id: customer.id,
            name,
            sub: subOf(customer),
            city,
            centers: centersOf(customer),
            address,
            kind,
            target: targets.includes(id),
            rank: rankOf(company, customer, viewer),
            last: last?.checkin ?? null,
            last_absent: last?.absent ?? false,
          };
        }),
      ...(all && {
        all: company.customers.map((customer) => [
          customer.type,
          customer.id,
          customer.name,
          subOf(customer),
          customer.city,
          centersOf(customer),
        ]),
      }),
    };
    // fifty thousand customers are 4.6 MB
    reply.type('application/json; charset=utf-8').header('content-encoding', 'gzip');
    return gzipSync(JSON.stringify(answer));
  });
};

const subOf = ({ specialty, kind }: Customer) =>
  specialty ? (specialties[specialty] ?? null) : (kinds[kind] ?? null);

/** A doctor's grade for the viewer, another customer's rating. */
export const rankOf = (company: Company, customer: Customer, viewer: Viewer): string | null =>
  customer.type === 'doctor' ? gradeFor(company, customer, lineOf(viewer)) || null : customer.rating;

/** By customer, of one rep. */
function lastVisits({ visits }: Company, rep: number): Map<string, Visit> {
  const own = visits.filter(({ rep_id }) => rep_id === rep);
  return new Map(own.map((visit) => [`${visit.ctype}:${visit.cid}`, visit]));
}
