import { isoDay, localStampSeconds } from '@/core/format';
import type { Proposals } from '@/visits/state';
import type { Company } from '../../company/company';
import { customerOf, titleOf } from '../../company/customers/customers';
import type { Visit } from '../../company/visits/visits';
import { Refusal } from '../../ground/calls';

/** What a rep wants to be asked for because of a visit. */
export interface Wanted {
  medical: string[];
  events: NonNullable<Proposals['events']>;
  ranks: NonNullable<Proposals['stated_ranks']>;
}

/** The proposals that were switched on. An event can't be asked for without a type. */
export function wantedOf(
  body: { request_medical: boolean; request_rank: boolean; event_requests: number[] },
  medical: string[],
  { events = [], stated_ranks = [] }: Proposals,
  types: Record<string, string> = {},
): Wanted {
  return {
    medical: body.request_medical ? medical : [],
    ranks: body.request_rank ? stated_ranks : [],
    events: body.event_requests.map((at) => {
      const event = events[at];
      const type = types[at] ?? event?.type;
      if (!event || !type) throw new Refusal(422, 'برای درخواست رویداد، نوع آن را انتخاب کنید.');
      return { ...event, type };
    }),
  };
}

/** Makes them requests of the visit's rep. */
export function sendRequests(company: Company, visit: Visit, { medical, events, ranks }: Wanted): void {
  const customer = customerOf(company, visit);
  const about = customer ? ` برای ${titleOf(customer)}` : '';
  const texts = [
    ...medical.map((question) => `پرسش علمی${about}: ${question}`),
    ...events.map(({ type, title, audience }) => `${type}${about}: ${title} (${audience})`),
    ...ranks.map(({ product, rank }) => `اصلاح گرید${about}: ${product} ${rank}`),
  ];
  for (const text of texts) {
    const id = (company.records.at(-1)?.id ?? 7000) + 1;
    company.records.push({
      id,
      rep_id: String(visit.rep_id),
      made_by: String(visit.rep_id),
      created_at: localStampSeconds(Date.now()),
      visit_id: visit.id,
      body: {
        type: 'request',
        version: 1,
        client_id: `rvisit${visit.id}x${id}`,
        day: isoDay(),
        values: { text },
        customer: `${visit.ctype}:${visit.cid}`,
      },
    });
  }
}
