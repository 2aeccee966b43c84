import type { FastifyInstance, FastifyReply, FastifyRequest, HTTPMethods } from 'fastify';
import { ZodError, z } from 'zod';
import { localStampSeconds } from '@/core/format';
import type { Company, Device } from '../company/company';
import type { Person } from '../company/people/people';
import { deviceOf } from './arrivals';

/** What the server answers when it refuses; `more` are fields such as `code` or the name of a refused input. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    message: string,
    readonly more: Record<string, unknown> = {},
  ) {
    super(message);
  }
}

const MODE_REFUSED = 'حالت مدرپ برای این حساب روشن نیست.';

type Names<Path extends string> = Path extends `${string}:${infer Name}/${infer Rest}`
  ? Name | Names<Rest>
  : Path extends `${string}:${infer Name}`
    ? Name
    : never;

export interface Visitor {
  person: Person;
  /** A manager who works as a rep in this call. */
  asRep: boolean;
  device: Device;
}

interface Input<Path extends string, Body, Query> extends Visitor {
  params: Record<Names<Path>, string>;
  body: Body;
  query: Query;
  request: FastifyRequest;
  reply: FastifyReply;
}

interface Options<Body extends z.ZodType, Query extends z.ZodType> {
  /** What the app has to send, to the letter: `z.strictObject`. Without it, an empty object or nothing. */
  body?: Body;
  query?: Query;
  /** Open to people who haven't signed in: `person` and `device` are then absent. */
  open?: boolean;
  /** Answers in manager mode where the account has no field work, instead of refusing. */
  neverRefusesMode?: boolean;
}

const nothing = z.strictObject({}).nullish();

/**
 * Gives a feature the function with which it answers calls under /api/v1: `call('GET /me', {}, …)`. `begin` runs before
 * each answer.
 */
export function callsOf(server: FastifyInstance, company: Company, begin: () => void) {
  function visitorOf(request: FastifyRequest, never: boolean): Visitor {
    const device = deviceOf(request, company);
    const person = company.people.find((one) => one.id === device?.personId);
    if (!device || !person) throw new Refusal(401, 'دوباره وارد شوید.');
    device.last_used = localStampSeconds(Date.now());
    const tag = request.headers['x-zelvan-app'];
    if (typeof tag === 'string' && tag !== device.app?.tag) device.app = { tag, at: device.last_used };
    const as = request.headers['x-zelvan-as'];
    if (as !== undefined && as !== 'rep') throw new Refusal(400, `X-Zelvan-As: ${as}?`);
    const asRep = as === 'rep' && person.fieldWork;
    if (as === 'rep' && !asRep && !never) throw new Refusal(403, MODE_REFUSED);
    return { person, device, asRep };
  }

  return function call<
    Path extends string,
    Body extends z.ZodType = typeof nothing,
    Query extends z.ZodType = typeof nothing,
  >(
    name: `${HTTPMethods} ${Path}`,
    options: Options<Body, Query>,
    answer: (input: Input<Path, z.output<Body>, z.output<Query>>) => unknown,
  ) {
    const [method, url] = name.split(' ') as [HTTPMethods, string];
    server.route({
      method,
      url: `/api/v1${url}`,
      handler: async (request, reply) => {
        const visitor = options.open ? undefined : visitorOf(request, options.neverRefusesMode ?? false);
        const input = {
          ...visitor,
          params: request.params,
          query: (options.query ?? nothing).parse(request.query),
          body: (options.body ?? nothing).parse(request.body),
          request,
          reply,
        } as Input<Path, z.output<Body>, z.output<Query>>;
        begin();
        return (await answer(input)) ?? {};
      },
    });
  };
}

export type Call = ReturnType<typeof callsOf>;

/** Every failure as the app knows it: `{error, code?, …}`. */
export function answerFailure(error: unknown, request: FastifyRequest, reply: FastifyReply) {
  if (error instanceof Refusal)
    return reply.status(error.status).send({ ...error.more, error: error.message });
  if (error instanceof ZodError) {
    const what = z.prettifyError(error);
    console.error(`${request.method} ${request.url} doesn't fit the interface:\n${what}`);
    return reply.status(400).send({ error: `این درخواست با رابط سرور نمی‌خواند: ${what}` });
  }
  const status = (error as { statusCode?: number }).statusCode ?? 500;
  if (status >= 500) console.error(`${request.method} ${request.url} failed:`, error);
  return reply.status(status).send({ error: (error as Error).message });
}
