import type { FastifyInstance } from 'fastify';
import { z } from 'zod';
import { type Scenario, scenarios } from '../company/scenarios';
import type { Arrival } from './arrivals';
import { type Fault, fault } from './faults';

/** What a test or a curious person can do to the server behind the app's back. */
export interface Switches {
  fault(fault: Fault): void;
  clearFaults(): void;
  /** What the app has sent since the last reset, the oldest first: "/me" itself, or all calls below "/records". */
  arrived(path?: string): Arrival[];
  /** Ends all sessions of a person. */
  revoke(username: string): void;
  /** Lets a manager work as a rep, or takes that away. */
  fieldWork(username: string, on: boolean): void;
  /** Takes a record type back, or publishes it once more as it is: forms that are open don't know it yet. */
  retireType(code: string): void;
  publishType(code: string): void;
  /** Answers without the time: the app then lives by its phone's clock, which a test can set. */
  hideTime(): void;
  /** Starts the company anew in a named state: everybody is signed out, all faults are gone. */
  reset(scenario?: Scenario): Promise<void>;
}

const person = z.strictObject({ username: z.string() });
const fieldWork = person.extend({ on: z.boolean() });
const type = z.strictObject({ code: z.string() });
const arrived = z.strictObject({ path: z.string().optional() });
const reset = z.strictObject({ scenario: z.enum(Object.keys(scenarios) as Scenario[]).optional() });

/** The same switches over HTTP, for a look by hand: `curl --json '{"path": "/me", "answer": 500}' …/test/fault`. */
export function switchRoutes(server: FastifyInstance, switches: Switches) {
  const route = (name: string, change: (body: unknown) => unknown) =>
    server.post(`/test/${name}`, async ({ body }) => {
      await change(body);
      return {};
    });
  route('fault', (body) => switches.fault(fault.parse(body)));
  route('clear-faults', () => switches.clearFaults());
  route('revoke', (body) => switches.revoke(person.parse(body).username));
  route('field-work', (body) => {
    const { username, on } = fieldWork.parse(body);
    switches.fieldWork(username, on);
  });
  route('retire-type', (body) => switches.retireType(type.parse(body).code));
  route('publish-type', (body) => switches.publishType(type.parse(body).code));
  route('hide-time', () => switches.hideTime());
  route('reset', (body) => switches.reset(reset.parse(body).scenario));
  server.get('/test/arrived', ({ query }) => switches.arrived(arrived.parse(query).path));
}
