import { setTimeout as wait } from 'node:timers/promises';
import type { FastifyReply, FastifyRequest } from 'fastify';
import { z } from 'zod';
import { isWithin, pathOf } from './arrivals';

/** Something that goes wrong with the calls of the app until it is taken back. */
export const fault = z.strictObject({
  /** A call such as "/me", or all calls below "/auth". Left out: every call. */
  path: z.string().startsWith('/').optional(),
  method: z.enum(['GET', 'POST', 'PUT', 'PATCH', 'DELETE']).optional(),
  /** Milliseconds before the answer. */
  delay: z.number().int().positive().optional(),
  /**
   * A status; "broken" cuts the answer's JSON off, "silent" never answers, "cut" closes the connection, "lost"
   * does what was asked and then closes it. Left out: the usual answer.
   */
  answer: z
    .union([z.number().int().min(200).max(599), z.enum(['broken', 'silent', 'cut', 'lost'])])
    .optional(),
  /** Only calls whose body holds this text: one certain record. */
  about: z.string().optional(),
  /** What stands in the answer of a status, such as `{error, code}`. */
  body: z.unknown().optional(),
  /** How many calls it meets. Left out: all. */
  times: z.number().int().positive().optional(),
});
export type Fault = z.input<typeof fault>;

export class Faults {
  private active: { fault: Fault; left: number }[] = [];
  private lost = new WeakSet<FastifyRequest>();

  add(added: Fault) {
    this.active.push({ fault: fault.parse(added), left: added.times ?? Number.POSITIVE_INFINITY });
  }

  clear() {
    this.active = [];
  }

  private next(method: string, path: string, body: unknown): Fault | undefined {
    const met = this.active.find(
      ({ fault: { path: wanted, method: verb, about }, left }) =>
        left > 0 &&
        (!about || JSON.stringify(body ?? null).includes(about)) &&
        (!verb || verb === method) &&
        isWithin(path, wanted),
    );
    if (met) met.left -= 1;
    return met?.fault;
  }

  /** Runs before a call is answered; true when it has dealt with the call. */
  async meet(request: FastifyRequest, reply: FastifyReply): Promise<boolean> {
    const met = this.next(request.method, pathOf(request), request.body);
    if (met?.delay) await wait(met.delay);
    if (met?.answer === undefined) return false;
    if (met.answer === 'lost') {
      this.lost.add(request);
      return false;
    }
    if (met.answer === 'silent' || met.answer === 'cut') {
      reply.hijack();
      if (met.answer === 'cut') request.raw.socket.destroy();
    } else if (met.answer === 'broken') {
      await reply.type('application/json').send('{"user": {"id": ');
    } else {
      await reply.status(met.answer).send(met.body ?? {});
    }
    return true;
  }

  /** Runs when a call has been answered; true when the answer doesn't arrive. */
  lose(request: FastifyRequest, reply: FastifyReply): boolean {
    if (!this.lost.has(request)) return false;
    reply.hijack();
    // begun, or a browser would quietly ask once more
    reply.raw.writeHead(200, { 'content-type': 'application/json' });
    reply.raw.write('{', () => reply.raw.destroy());
    return true;
  }
}
