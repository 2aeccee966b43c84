import { expect, signIn, test } from './fixtures';

test('an admin changes two rules at once and locks one, which its manager then can’t change', async ({
  page,
  browser,
  server,
}) => {
  await signIn(page, 'admin');
  await page.goto('/admin/auto-rules?line=1');
  const question = page.getByRole('dialog');
  await page.getByLabel('فاصله پذیرفتنی تا محل').fill('۲۵۰');
  await page.getByRole('switch', { name: 'روشن' }).tap();
  for (const title of [/^«فاصله پذیرفتنی تا محل»: ۲۵۰ متر/, /^«نمونه برای بررسی»: خاموش/]) {
    await expect(question.getByText(title)).toBeVisible();
    await question.getByRole('button', { name: 'ذخیره' }).tap();
  }
  await expect(page.getByRole('switch', { name: 'خاموش' })).toBeVisible();
  await expect(page.getByLabel('فاصله پذیرفتنی تا محل')).toHaveValue('۲۵۰');

  await page.getByRole('button', { name: 'قفل برای مدیران' }).first().tap();
  await question.getByRole('button', { name: 'قفل', exact: true }).tap();
  await expect(page.getByRole('button', { name: 'برداشتن قفل' })).toBeVisible();
  expect(server.company.autoRules.filter(({ locked, scope }) => locked && scope === 'line')).toHaveLength(1);

  const other = await browser.newPage();
  await signIn(other, 'manager');
  await other.goto('/admin/auto-rules');
  await expect(other.getByText('مقدار: با تصمیم مدیر')).toBeVisible();
  await other.close();
});

test('a decision of the rules is taken back from the log', async ({ page }) => {
  await signIn(page, 'manager');
  await page.goto('/admin/auto');
  await page.getByRole('button', { name: 'برگرداندن' }).first().tap();
  await page.getByRole('button', { name: 'برگرداندن' }).first().tap();
  await page.getByRole('dialog').getByRole('button', { name: 'برگرداندن' }).tap();
  await expect(page.getByText('تصمیم برگردانده شد و به مدرپ اطلاع داده شد.')).toBeVisible();
  await page.getByRole('button', { name: 'برگردانده‌شده' }).tap();
  await expect(page.getByText('۱ تصمیم', { exact: true })).toBeVisible();
});
