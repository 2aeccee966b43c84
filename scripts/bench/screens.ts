import type { BrowserContext } from 'playwright-core';
import { PASSWORD } from '../../dev-server/company/people/people';

/** The first screens that users meet. `text` is what they see when the screen is there. */
export const screens = [
  { name: 'sign-in', text: 'رمز عبور', signedIn: false },
  { name: "a rep's home", text: 'ویزیت بعدی', signedIn: true },
];

/** Signs a rep in, and waits until the phone has the lists for work without a connection. */
export async function signIn(context: BrowserContext, address: string): Promise<void> {
  const page = await context.newPage();
  await page.goto(address);
  await page.getByLabel('نام کاربری').fill('rep');
  await page.getByLabel('رمز عبور').fill(PASSWORD);
  const lists = page.waitForResponse(/\/rep\/offline/);
  await page.getByRole('button', { name: 'ورود' }).click();
  await lists;
  await page.close();
}
