import { test as base, type Page } from '@playwright/test';
import { PASSWORD } from '../dev-server/company/people';
import { type DevServer, startServer } from '../dev-server/server';

export { expect } from '@playwright/test';
export { PASSWORD };

/**
 * Tests run side by side, each worker with a server of its own; before each test its company is as on the first
 * morning. `server` has the switches: `server.fault({ path: '/me', answer: 500 })`, `server.revoke('rep')`, …
 */
export const test = base.extend<{ server: DevServer }, { worker: DevServer }>({
  worker: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads the names of the needed fixtures from it
    async ({}, use) => {
      const server = await startServer({ app: process.env.APP_LIVE ?? 'dist/web' });
      await use(server);
      await server.close();
    },
    { scope: 'worker' },
  ],
  server: [
    async ({ worker }, use) => {
      await worker.reset();
      await use(worker);
    },
    { auto: true },
  ],
  baseURL: ({ worker }, use) => use(worker.address),
});

/** Signs in as a user does. `rep`, `manager`, `field` (a manager who also does field work), `admin`, `rep2`, … */
export async function signIn(page: Page, username: string): Promise<void> {
  await page.goto('/');
  await page.getByLabel('نام کاربری').fill(username);
  await page.getByLabel('رمز عبور').fill(PASSWORD);
  await page.getByRole('button', { name: 'ورود' }).tap();
  // the tab bar of either area
  await page.getByRole('tab', { name: 'بیشتر' }).waitFor();
}
