import { expect, signIn, test } from './fixtures';

test('notifications lead to their pages, and are read one by one or all at once', async ({ page }) => {
  const row = (title: string) =>
    page.getByRole('button').filter({ has: page.getByText(title, { exact: true }) });
  const unread = page.getByLabel('خوانده‌نشده', { exact: true });
  const bell = page.getByRole('button', { name: /^اعلان‌ها، .+ خوانده‌نشده$/ });
  // a manager who also does field work
  await signIn(page, 'field');
  await page.goto('/');
  await bell.tap();

  const toAll = row('پیام همگانی');
  await expect(toAll.locator(unread)).toBeVisible();
  await toAll.tap();
  await expect(toAll.locator(unread)).toBeHidden();
  await expect(page).toHaveURL('/notifications');

  const ownPlan = row('برنامه ماه هنوز ارسال نشده است');
  await ownPlan.tap();
  await expect(page).toHaveURL(/\/plan\b/);
  await page.getByRole('button', { name: 'صفحه اصلی' }).tap();
  await expect(page).toHaveURL('/rep');
  await expect(page.getByLabel('حالت مدرپ')).toBeVisible();
  await bell.tap();
  await expect(ownPlan).toBeVisible();
  await expect(ownPlan.locator(unread)).toBeHidden();

  const readAll = page.getByRole('button', { name: 'همه خوانده شد' });
  await readAll.tap();
  await expect(readAll).toBeHidden();
  await expect(unread).toHaveCount(0);

  await row('موارد تازه در صف تأیید').tap();
  await expect(page).toHaveURL(/\/admin\/approvals\b/);
  await expect(page.getByRole('button', { name: 'اعلان‌ها', exact: true })).toBeVisible();
});
