import { button, expect, signIn, test } from './fixtures';
import { open, report, save, stored } from './onVisitForm';

test.use({ permissions: ['geolocation'] });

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
  const distance = question.getByText(/^«فاصله پذیرفتنی تا محل»: ۲۵۰ متر/);
  const sample = question.getByText(/^«نمونه برای بررسی»: خاموش/);
  // the one whose effect the server tells first is asked about first
  await distance.or(sample).waitFor();
  for (const title of (await distance.isVisible()) ? [distance, sample] : [sample, distance]) {
    await expect(title).toBeVisible();
    await question.getByRole('button', { name: 'ذخیره' }).tap();
  }
  await expect(page.getByRole('switch', { name: 'خاموش' })).toBeVisible();
  await expect(page.getByLabel('فاصله پذیرفتنی تا محل', { exact: true })).toHaveValue('۲۵۰');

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

test('a rule accepts a late visit in the manager’s place, who finds it in the log and takes it back', async ({
  page,
  browser,
  server,
}) => {
  await signIn(page, 'admin');
  await page.goto('/admin/auto-rules');
  await page.getByRole('tab', { name: 'خودکار', exact: true }).first().tap();
  await page.getByRole('dialog').getByRole('button', { name: 'ذخیره' }).tap();
  await page.getByText('قاعده ذخیره شد.').waitFor();
  await page.close();

  const before = server.company.visits.length;
  const phone = await browser.newPage();
  await signIn(phone, 'rep');
  await open(phone, 'doctor:3');
  await button(phone, /^ورود .*تغییر$/).tap();
  await button(phone, /^دیروز/).tap();
  await report(phone).fill('دیروز دیدمش.');
  await save(phone);
  await phone.getByPlaceholder('علت').fill('گوشی خاموش بود');
  await button(phone, 'ثبت').tap();
  const late = () => stored(server, before)[0];
  await expect.poll(() => late()?.review).toBe('auto');
  await phone.close();

  const other = await browser.newPage();
  await signIn(other, 'manager');
  await other.goto('/admin/auto');
  await other.getByText('تأخیر ثبت کمتر از سقف قاعده بود.').waitFor();
  await button(other, 'برگرداندن').first().tap();
  await button(other, 'ثبت برگرداندن').tap();
  await other.getByRole('dialog').getByRole('button', { name: 'برگرداندن' }).tap();
  await expect(other.getByText('تصمیم برگردانده شد و به مدرپ اطلاع داده شد.')).toBeVisible();
  expect(late()).toMatchObject({ review: 'rejected', valid: false });
  await button(other, 'برگردانده‌شده').tap();
  await expect(other.getByText('۱ تصمیم', { exact: true })).toBeVisible();
  await other.close();
});
