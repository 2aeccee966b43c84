import type { Feature } from '../ground/feature';
import { assistant } from './assistant/assistant';
import { support } from './assistant/support';
import { core } from './core/core';
import { uploads } from './core/uploads';
import { customers } from './customers/customers';
import { organisation } from './organisation/organisation';
import { session } from './shell/session';
import { shell } from './shell/shell';

/**
 * To add a feature, write a file named after its folder in the app and name it in this list:
 *
 *     export const assistant: Feature = ({ call, company }) => {
 *       const turns = new Map<string, ChatTurn[]>(); // its own state, made anew at every start and reset
 *       call('GET /chat', { query: z.strictObject({ rep: z.string().optional() }) }, ({ person, query }) => …);
 *       call('POST /chat/:id/feedback', { body: z.strictObject({ … }) }, ({ params, body }) => …);
 *     };
 *
 * Types of bodies and answers come from the app with `import type`, so that the two can't drift apart. Refuse with
 * `throw new Refusal(422, 'text for the user', { field: 'name' })`. What several features read belongs to `Company`.
 */
export const features: Feature[] = [
  session,
  core,
  uploads,
  shell,
  organisation,
  support,
  customers,
  assistant,
];
