import { expect, signIn, test } from './fixtures';

test('a manager hands the approvals of two reps to a colleague, and takes them back', async ({
  page,
  browser,
}) => {
  await signIn(page, 'manager');
  await page.goto('/delegations');
  await page.getByRole('button', { name: 'واگذاری تازه' }).tap();
  await page.getByText('یک مدرپ ارشد، سرپرست یا مدیر دیگر').tap();
  await page.getByPlaceholder(/جست/).fill('کیان');
  await page.getByRole('button', { name: /کیان مرادی/ }).tap();
  await page.getByRole('tab', { name: 'مدرپ‌های انتخابی' }).tap();
  for (const name of ['سارا احمدی', 'الهام نوروزی']) await page.getByRole('button', { name }).tap();
  await page.getByRole('button', { name: 'یک هفته' }).tap();
  await page.getByRole('button', { name: 'سپردن', exact: true }).tap();
  await expect(page.getByText('به کیان مرادی', { exact: true })).toBeVisible();

  const other = await browser.newPage();
  await signIn(other, 'rep13');
  await other.goto('/oversight');
  await expect(other.getByText('مدرپ‌ها: سارا احمدی، الهام نوروزی')).toBeVisible();
  await other.getByRole('link', { name: /صف تأیید/ }).tap();
  await other.getByRole('tab', { name: /^ویزیت‌ها [۱-۹]/ }).waitFor();

  await page.getByRole('button', { name: 'لغو واگذاری' }).first().tap();
  await page.getByRole('dialog').getByRole('button', { name: 'لغو واگذاری' }).tap();
  await expect(page.getByText('به کیان مرادی', { exact: true })).toBeHidden();
  await other.goto('/oversight');
  await expect(other.getByText('اکنون کار نظارتی فعالی به شما سپرده نشده است.')).toBeVisible();
  await other.close();
});
