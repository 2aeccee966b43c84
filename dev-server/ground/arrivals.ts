import type { FastifyRequest } from 'fastify';
import type { Company } from '../company/company';

/** A call of the app as it came in, whatever became of it. */
export interface Arrival {
  method: string;
  /** Without "/api/v1" and query. */
  path: string;
  query: unknown;
  /** The bytes of an upload's part stand as their number. */
  body: unknown;
  /** Who sent it; nobody when the token is unknown or absent. */
  username: string | undefined;
  asRep: boolean;
}

const KEPT = 1000;

const tokenOf = ({ headers }: FastifyRequest) => /^Bearer (.+)$/.exec(headers.authorization ?? '')?.[1];

/** Whose phone the request comes from. */
export const deviceOf = (request: FastifyRequest, company: Company) =>
  company.devices.find(({ token }) => token === tokenOf(request));

export const pathOf = ({ url }: FastifyRequest) => url.replace(/^\/api\/v1/, '').replace(/\?.*$/, '');

/** "/me" itself, or all below "/auth". */
export const isWithin = (path: string, wanted?: string) =>
  !wanted || path === wanted || path.startsWith(`${wanted}/`);

export class Arrivals {
  private all: Arrival[] = [];

  note(request: FastifyRequest, company: Company) {
    const { method, query, body, headers } = request;
    const owner = deviceOf(request, company)?.personId;
    this.all.push({
      method,
      path: pathOf(request),
      query,
      body: Buffer.isBuffer(body) ? body.length : body,
      username: company.people.find(({ id }) => id === owner)?.username,
      asRep: headers['x-zelvan-as'] === 'rep',
    });
    if (this.all.length > KEPT) this.all.shift();
  }

  of(path?: string): Arrival[] {
    return this.all.filter((one) => isWithin(one.path, path));
  }
}
