import { test as base, expect, type Locator, type Page } from '@playwright/test';
import { PASSWORD } from '../dev-server/company/people/people';
import { type DevServer, startServer } from '../dev-server/server';

export { expect, PASSWORD };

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

/**
 * Puts a session on the phone, as if the user had signed in earlier; the test then opens the address that it is about.
 * `rep`, `manager`, `field` (a manager who also does field work), `admin`, `rep2`, …
 */
export async function signIn(page: Page, username: string): Promise<void> {
  const login = { username, password: PASSWORD, device: 'Browser' };
  const answer = await page.request.post('/api/v1/auth/login', { data: login });
  await page.goto('/videos'); // the smallest page there
  await page.evaluate(
    ({ token, user }) => {
      localStorage.setItem('secure:kivos.user', JSON.stringify(user));
      localStorage.setItem('secure:kivos.token', token);
    },
    await answer.json(),
  );
}

/** Signs in as a user does: for tests about that, and where another session ended before. */
export async function typeSignIn(page: Page, username: string): Promise<void> {
  await page.goto('/');
  await page.getByLabel('نام کاربری').fill(username);
  await page.getByLabel('رمز عبور').fill(PASSWORD);
  await page.getByRole('button', { name: 'ورود' }).tap();
  // the tab bar of either area
  await page.getByRole('tab', { name: 'بیشتر' }).waitFor();
}

export const button = (within: Page | Locator, name: string | RegExp) =>
  within.getByRole('button', { name, exact: true });

/** The sheet above all others. */
export const sheet = (page: Page) => page.getByRole('dialog').last();

/** Taps what that sheet offers. */
export const yes = (page: Page, name: string) => button(sheet(page), name).tap();

export function personBy({ company }: DevServer, username: string) {
  const person = company.people.find((one) => one.username === username);
  if (!person) throw new Error(`who is ${username}?`);
  return person;
}

/** The app is put away, and the phone ends it there: until the next page it doesn't come back. */
export const putAway = (page: Page) =>
  page.evaluate(() => {
    Object.defineProperty(document, 'visibilityState', { value: 'hidden', configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  });

/** What the app has written under that name, mostly in its folder for work without a connection. */
export const onPhone = (page: Page, name: string, where = 'offline') =>
  page.evaluate(
    async ([file, inside]) => {
      try {
        const root = await navigator.storage.getDirectory();
        const folder = inside ? await root.getDirectoryHandle(inside) : root;
        return await (await (await folder.getFileHandle(`${file}.json`)).getFile()).text();
      } catch {
        return 'not written yet';
      }
    },
    [name, where],
  );

/** The phone has its lists of customers, so that it can go offline. */
export const hasLists = (page: Page) =>
  expect.poll(() => onPhone(page, 'all-customers')).toContain('"rows":[[');

/** The app is put away and opened again: what waits has a chance to go out, and the server is looked for at once. */
export const comeBack = (page: Page) =>
  page.evaluate(async () => {
    for (const value of ['hidden', 'visible']) {
      Object.defineProperty(document, 'visibilityState', { value, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
      await new Promise((done) => setTimeout(done, 20));
    }
  });
