import type { FastifyInstance } from 'fastify';
import { z } from 'zod';
import { type Scenario, scenarios } from '../company/scenarios';
import { type Fault, fault } from './faults';

/** What a test or a curious person can do to the server behind the app's back. */
export interface Switches {
  fault(fault: Fault): void;
  clearFaults(): void;
  /** Ends all sessions of a person. */
  revoke(username: string): void;
  /** Lets a manager work as a rep, or takes that away. */
  fieldWork(username: string, on: boolean): void;
  /** Starts the company anew in a named state: everybody is signed out, all faults are gone. */
  reset(scenario?: Scenario): Promise<void>;
}

const person = z.strictObject({ username: z.string() });
const fieldWork = person.extend({ on: z.boolean() });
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
  route('reset', (body) => switches.reset(reset.parse(body).scenario));
}
