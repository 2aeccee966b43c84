import type { Page } from '@playwright/test';
import { expect, signIn, test } from './fixtures';

const queue = (page: Page) => page.getByRole('tab', { name: /صف تأیید/ });
const segment = (page: Page, name: RegExp) => page.getByRole('tab', { name });
const approve = (page: Page) => page.getByRole('button', { name: 'تأیید', exact: true });

test('a manager approves a visit and takes that back, and the counts follow', async ({ page }) => {
  await signIn(page, 'manager');
  await page.goto('/admin/approvals');
  await segment(page, /^ویزیت‌ها ۲۱/).tap();
  const badge = (await queue(page).textContent()) ?? '';

  await approve(page).first().tap();
  await segment(page, /^ویزیت‌ها ۲۰/).waitFor();
  await expect(queue(page)).not.toHaveText(badge);

  await page.getByRole('button', { name: 'بازگردانی' }).tap();
  await segment(page, /^ویزیت‌ها ۲۱/).waitFor();
  await expect(queue(page)).toHaveText(badge);
});

test('a delegate decides for the manager, who reads it, and sees nothing once that is revoked', async ({
  page,
  browser,
  server,
}) => {
  await signIn(page, 'rep2');
  for (const work of ['auto', 'compliance', 'approvals']) {
    await page.goto(`/oversight/${work}`);
    await expect(page.getByText(/به نیابت از/)).toBeVisible();
  }
  const requests = segment(page, /^درخواست‌ها/);
  await requests.tap();
  const count = (await requests.textContent()) ?? '';
  await approve(page).first().tap();
  await expect(requests).not.toHaveText(count);

  const other = await browser.newPage();
  await signIn(other, 'manager');
  await other.goto('/admin/approvals');
  await other.getByRole('button', { name: /^تصمیم‌های اخیر/ }).tap();
  await expect(other.getByText('توسط امیرحسین قاسمی')).toBeVisible();
  await other.close();

  for (const one of server.company.delegations) one.revoked_at = '2026-01-01T10:00:00';
  await approve(page).first().tap();
  await expect(page.getByText('اکنون تأییدی به شما سپرده نشده است.', { exact: true })).toBeVisible();
  await expect(approve(page)).toHaveCount(0);
});

test('a rejection whose answer was lost takes its card along', async ({ page, server }) => {
  await signIn(page, 'manager');
  await page.goto('/admin/approvals');
  await segment(page, /^ویزیت‌ها ۲۱/).tap();
  await page.getByRole('button', { name: 'رد', exact: true }).first().tap();
  await page.getByPlaceholder('علت رد (الزامی)').fill('دور بود');
  server.fault({ path: '/admin/decide', answer: 'lost', times: 1 });
  await page.getByRole('button', { name: 'ثبت رد' }).tap();
  await segment(page, /^ویزیت‌ها ۲۰/).waitFor();
  await expect(page.getByText('دور بود')).toBeHidden();
  await expect(page.getByText(/^این مورد دیگر منتظر/)).toBeHidden();
});

test('when two decide about one item, the second is told, and the item goes with his note', async ({
  page,
  browser,
  server,
}) => {
  const other = await browser.newPage();
  const requests = (of: Page) => segment(of, /^درخواست‌ها/);
  for (const [of, who] of [
    [page, 'manager'],
    [other, 'admin'],
  ] as const) {
    await signIn(of, who);
    await of.goto('/admin/approvals');
    await requests(of).tap();
  }
  const count = (await requests(other).textContent()) ?? '';
  const item = 'برای بیماران تازه مطب، تا آخر هفته';
  await expect(other.getByText(item)).toBeVisible();
  await other.getByRole('button', { name: 'رد', exact: true }).first().tap();
  await other.getByPlaceholder('علت رد (الزامی)').fill('تکراری است');
  // the first try doesn't reach the server, and the colleague is quicker than the second
  server.fault({ path: '/admin/decide', answer: 503, times: 1 });
  const reject = other.getByRole('button', { name: 'ثبت رد' });
  await reject.tap();
  await expect.poll(() => server.arrived('/admin/decide').length).toBe(1);
  await expect(reject).toBeEnabled();
  await approve(page).first().tap();
  await expect(page.getByText(item)).toBeHidden();
  await reject.tap();
  await expect(other.getByText('این مورد پیش‌تر تصمیم‌گیری شده است.')).toBeVisible();
  await expect(requests(other)).not.toHaveText(count);
  await expect(other.getByText('تکراری است')).toBeVisible();
  await other.getByRole('button', { name: 'بستن' }).tap();
  await expect(other.getByText(item)).toBeHidden();
  await other.close();
});
