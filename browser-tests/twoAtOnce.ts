import type { Page } from '@playwright/test';
import type { DevServer } from '../dev-server/server';
import { PASSWORD, signIn, test } from './fixtures';

/** Another user, who needs no browser: sends a change as his app would. */
export type Colleague = <Reply>(method: string, path: string, body?: object) => Promise<Reply>;

async function colleague(server: DevServer, username: string): Promise<Colleague> {
  const call = async (method: string, path: string, body?: object, token = '') => {
    const answer = await fetch(`${server.address}/api/v1${path}`, {
      method,
      headers: {
        authorization: `Bearer ${token}`,
        ...(body && { 'content-type': 'application/json' }),
      },
      body: body && JSON.stringify(body),
    });
    if (!answer.ok) throw new Error(`${method} ${path}: ${answer.status} ${await answer.text()}`);
    return answer.json();
  };
  const { token } = await call('POST', '/auth/login', { username, password: PASSWORD, device: 'Other' });
  return (method, path, body) => call(method, path, body, token);
}

/** Two people work on one thing: neither undoes what the other has done, or he is told first. */
export interface AtOnce {
  what: string;
  /** Whose page stands open, and who changes something meanwhile. */
  who: [string, string];
  /** Opens the page and begins: everything up to the tap that sends. */
  begin: (page: Page, server: DevServer) => Promise<void>;
  meanwhile: (other: Colleague, server: DevServer) => Promise<unknown>;
  /** The tap that sends, and what the user and the server then have. */
  end: (page: Page, server: DevServer) => Promise<void>;
}

/** A test for each row. */
export function atOnce(rows: readonly AtOnce[]): void {
  for (const { what, who, begin, meanwhile, end } of rows)
    test(what, async ({ page, server }) => {
      await signIn(page, who[0]);
      await begin(page, server);
      await meanwhile(await colleague(server, who[1]), server);
      await end(page, server);
    });
}
