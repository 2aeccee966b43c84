import type { Page, Route } from '@playwright/test';
import type { DevServer } from '../dev-server/server';
import { expect, PASSWORD, test, typeSignIn } from './fixtures';

const username = (page: Page) => page.getByLabel('نام کاربری');

async function signOut(page: Page) {
  await page.getByRole('tab', { name: 'بیشتر' }).tap();
  await page.getByRole('button', { name: 'خروج از حساب' }).tap();
  await page.getByRole('button', { name: 'خروج', exact: true }).tap();
}

async function toRepMode(page: Page) {
  await page.getByRole('tab', { name: 'بیشتر' }).tap();
  await page.getByText('رفتن به حالت مدرپ').tap();
  await expect(page).toHaveURL('/rep');
}

/** The workers have read what they keep on the phone. */
async function allRead(page: Page, server: DevServer) {
  let before = 0;
  while (before < server.arrived().length) {
    before = server.arrived().length;
    await page.waitForTimeout(1000);
  }
}

test('a closed address stays closed', async ({ page }) => {
  await page.goto('/visits');
  await expect(page).toHaveURL('/login');
  await typeSignIn(page, 'rep');
  await page.goto('/admin/reps');
  await expect(page).toHaveURL('/rep');
  await signOut(page);
  await username(page).waitFor();
  await typeSignIn(page, 'manager');
  await page.goto('/rep/drafts');
  await expect(page).toHaveURL('/admin');
});

test('a page that was opened directly has the tabs beneath it', async ({ page }) => {
  await typeSignIn(page, 'manager');
  await page.goto('/admin/reps');
  await expect(page.getByRole('heading', { name: 'مدرپ‌ها', exact: true })).toBeVisible();
  await page.getByRole('link', { name: /^صفحه اصلی/ }).tap();
  await expect(page).toHaveURL('/admin');
});

test('a link from outside opens a screen and starts nothing there', async ({ page }) => {
  await typeSignIn(page, 'rep');
  await page.goto('/rep/new?record=1&customer=doctor:5');
  await expect(page).toHaveURL('/rep/new?customer=doctor:5');
});

test('a link to the start leads back to the first tab of the same area', async ({ page }) => {
  const stamp = '2026-01-03T08:00:00';
  const rows = [{ id: 1, title: 'به خانه', link: '/', read_at: stamp, created_at: stamp }];
  await page.route('**/notifications', (route) =>
    route.request().resourceType() === 'document'
      ? route.continue()
      : route.fulfill({ json: { rows, unread: 0 } }),
  );
  await typeSignIn(page, 'rep');
  await page.getByRole('tab', { name: 'مشتریان' }).tap();
  await page.getByRole('button', { name: /^اعلان‌ها/ }).tap();
  await page.getByText('به خانه').tap();
  await expect(page).toHaveURL('/rep');
  // hidden ones count too
  await expect(page.locator('a[role=tab]')).toHaveCount(5);
});

test('a manager works as a rep and comes back', async ({ page }) => {
  await typeSignIn(page, 'field');
  await toRepMode(page);
  await expect(page.getByLabel('حالت مدرپ')).toBeVisible();
  await page.reload();
  await expect(page).toHaveURL('/rep');
  await page.getByRole('tab', { name: 'بیشتر' }).tap();
  await page.getByText('برگشت به پنل مدیر').tap();
  await expect(page).toHaveURL('/admin');
  await expect(page.getByLabel('حالت مدرپ')).toBeHidden();
});

test('a manager who may no longer work as a rep is put back', async ({ page, server }) => {
  await typeSignIn(page, 'field');
  await toRepMode(page);
  await allRead(page, server); // else a worker is refused before the tap
  server.fieldWork('field', false);
  await page.getByRole('button', { name: /^اعلان‌ها/ }).tap();
  await expect(page.getByText('حالت مدرپ برای این حساب خاموش شده است')).toBeVisible();
  await expect(page).toHaveURL('/admin');

  server.fieldWork('field', true);
  await page.reload();
  await toRepMode(page);
  server.fieldWork('field', false);
  await page.reload();
  await expect(page).toHaveURL('/admin');
});

test('a revoked token leads to the sign-in screen', async ({ page, server }) => {
  await typeSignIn(page, 'rep');
  server.revoke('rep');
  await page.reload();
  await username(page).waitFor();
});

test('a lost connection shows, and what is on screen is read again when it returns', async ({
  page,
  server,
}) => {
  await typeSignIn(page, 'rep');
  server.fault({ answer: 'cut' });
  await page.getByRole('button', { name: /^اعلان‌ها/ }).tap();
  await expect(page.getByText('به سرور دسترسی نیست')).toBeVisible();
  server.clearFaults();
  await expect(page.getByText('آخرین اعلان‌ها')).toBeVisible({ timeout: 20_000 });
});

test('a sign-out that the server never answers still signs out', async ({ page, server }) => {
  await typeSignIn(page, 'rep');
  server.fault({ path: '/auth/logout', answer: 'silent' });
  await signOut(page);
  await username(page).waitFor();
  await page.reload();
  await username(page).waitFor();
});

test('a late refusal of the old session leaves the new one alone', async ({ page }) => {
  await typeSignIn(page, 'rep');
  let answer = () => {};
  const late = new Promise<void>((done) => {
    answer = done;
  });
  const refuse = async (route: Route) => {
    await late;
    await route.fulfill({ status: 401, json: {} });
  };
  await page.route(/\/api\/v1\/me$/, refuse, { times: 2 });
  await page.reload();
  await signOut(page);
  await username(page).fill('manager');
  await page.getByLabel('رمز عبور').fill(PASSWORD);
  await page.getByRole('button', { name: 'ورود' }).tap();
  await expect(page).toHaveURL('/admin');
  const refused = page.waitForResponse((response) => response.status() === 401);
  answer();
  await refused;
  // the app has had its turn
  await page.evaluate(() => new Promise((done) => setTimeout(done, 200)));
  await page.reload();
  await expect(page).toHaveURL('/admin');
});
