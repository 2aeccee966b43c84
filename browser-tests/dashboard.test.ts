import { readFile } from 'node:fs/promises';
import type { Page } from '@playwright/test';
import { button, comeBack, expect, signIn, test } from './fixtures';

/** The figure that a tile tells. */
const tile = (page: Page, label: string) => button(page, new RegExp(`^${label}، `));

const numberIn = (text: string | null) =>
  (text ?? '').replace(/[^۰-۹]/g, '').replace(/[۰-۹]/g, (digit) => String('۰۱۲۳۴۵۶۷۸۹'.indexOf(digit)));

/** How many records the page says it has. */
async function recordCount(page: Page): Promise<string> {
  const word = page.getByText(/^رکورد(؛|$)/).filter({ visible: true });
  return numberIn(await word.locator('xpath=preceding-sibling::*[1]').textContent());
}

test('a manager narrows the dashboard, names days of their own, and comes back to the same context', async ({
  page,
}) => {
  await signIn(page, 'manager');
  await page.goto('/bi');
  await button(page, /^بازه: این فصل، مقایسه با بازه قبل/).tap();
  await button(page, 'ماه قبل').tap();
  await button(page, /^بازه: ماه قبل/).tap();
  await button(page, 'سال قبل').tap();
  await button(page, /^بازه: ماه قبل، مقایسه با سال قبل/).waitFor();

  await button(page, 'مدرپ: همه').tap();
  await page.getByPlaceholder('جستجو').fill('سارا');
  await button(page, /^سارا احمدی/).tap();
  await button(page, 'مدرپ: سارا احمدی').waitFor();
  // she sells another line
  await button(page, 'لاین: همه').tap();
  await button(page, 'CNS').tap();
  await button(page, 'مدرپ: همه').waitFor();
  await button(page, 'حذف لاین CNS').waitFor();

  // the later day first
  await button(page, /^بازه: /).tap();
  await button(page, /^بازه دلخواه/).tap();
  await page.getByLabel('از', { exact: true }).fill('1404/07/20');
  await page.getByLabel('تا', { exact: true }).fill('1404/07/02');
  await button(page, 'اعمال').tap();
  const own = button(page, /^بازه: ۱۴۰۴\/۰۷\/۰۲ تا ۱۴۰۴\/۰۷\/۲۰/);
  await own.waitFor();
  await tile(page, 'پوشش پزشکان هدف').tap();
  await page.getByText('از: پوشش پزشکان هدف').waitFor();
  await page.goBack();
  await own.waitFor();
  await button(page, 'لاین: CNS').waitFor();

  await page.goto('/bi?period=custom&from=2020-01-01&to=2026-01-01&line=CNS');
  await page.getByText('بازه دلخواه حداکثر سه سال است.').waitFor();
  await button(page, 'بازگشت به فصل جاری').tap();
  await button(page, /^بازه: این فصل/).waitFor();
  await tile(page, 'ویزیت‌ها').waitFor();
  await button(page, 'لاین: CNS').waitFor();
});

test('a number opens its own records, to search and to take along', async ({ page }) => {
  await signIn(page, 'admin');
  // the company's page takes no notice of the product, nor do its records
  await page.goto('/bi?view=company&period=last&product=کاردیوزل');
  await page.getByText(/^فیلتر محصول در این نما اعمال نمی‌شود/).waitFor();
  const told = await tile(page, 'ویزیت‌ها').getAttribute('aria-label');
  await tile(page, 'ویزیت‌ها').tap();
  const total = await recordCount(page);
  expect(total).toBe(numberIn(told?.split('، ')[1] ?? ''));
  expect(Number(total)).toBeGreaterThan(1000);
  await expect(page.getByText('کاردیوزل', { exact: true }).filter({ visible: true })).toHaveCount(0);

  const rows = page.getByRole('link', { name: /مدرپ: / }).filter({ visible: true });
  await expect(rows).toHaveCount(50);
  await button(page, 'نمایش ۵۰ مورد دیگر (از ۱۵۰)').tap();
  await expect(rows).toHaveCount(100);
  const download = page.waitForEvent('download');
  await button(page, 'دریافت CSV').tap();
  const file = await download;
  expect(file.suggestedFilename()).toMatch(/^zelvan-visits-\d{4}-\d\d-\d\d_\d{4}-\d\d-\d\d\.csv$/);
  const text = await readFile(await file.path(), 'utf8');
  expect(text.split('\r\n')).toHaveLength(1 + Number(total));

  // the server writes amounts in Latin digits
  await page.goto('/bi/drill?metric=sales&period=last');
  const amount = page.getByText(/^[۰-۹,]{9,}$/);
  await expect(amount).toHaveCount(13);
  const written = (await amount.nth(4).textContent()) ?? '';
  await page.getByPlaceholder('جستجو در همین رکورد‌ها').fill(written);
  await expect(amount).toHaveCount(1);
  await page.getByPlaceholder('جستجو در همین رکورد‌ها').fill('هیچ‌کس');
  await page.getByText('رکوردی با این عبارت نیست.').waitFor();
});

test('a finding, a bar and a list open what stands behind them', async ({ page }) => {
  await signIn(page, 'manager');
  await page.goto('/bi?period=last');
  await page.getByRole('link', { name: 'مشاهده رکورد‌ها ←' }).first().tap();
  await page.getByText(/^از: پوشش /).waitFor();
  await page.goBack();
  const bar = button(page, /^قیمت: /);
  const count = numberIn(await bar.getAttribute('aria-label'));
  await bar.tap();
  await page.getByText('از: اعتراض: قیمت').waitFor();
  expect(await recordCount(page)).toBe(count);
});

test('the page is summed up, and a question about a finding reaches the assistant', async ({
  page,
  server,
}) => {
  await signIn(page, 'manager');
  await page.goto('/bi?period=last');
  const ask = button(page, /^پرسش از دستیار درباره: /).first();

  // whoever has gone on is not called back
  server.fault({ path: '/bi/ask', delay: 700, times: 1 });
  const answered = page.waitForResponse(/\/bi\/ask$/);
  await ask.tap();
  await tile(page, 'ویزیت‌ها').tap();
  await page.getByText('از: ویزیت‌ها').waitFor();
  await answered;
  await page.evaluate(() => new Promise((done) => setTimeout(done, 100)));
  expect(page.url()).toContain('/bi/drill');
  await page.goBack();

  server.fault({ path: '/bi/feedback', answer: 500, times: 1 });
  await button(page, 'مفید بود').first().tap();
  await expect(button(page, 'مفید بود')).toHaveCount(5);
  await button(page, 'مفید نبود').first().tap();
  await page.getByText('سپاس؛ این نوع یافته پایین‌تر می‌آید.').waitFor();

  await button(page, 'خلاصه هوشمند').tap();
  await page.getByText('✦ نگارش با هوش مصنوعی').waitFor();
  await page.getByText('پرسش درباره این صفحه').waitFor();
  await ask.tap();
  await page.getByText(/^درباره این یافته بیشتر توضیح بده: «پوشش /).waitFor();
  await page.getByText('داشبورد عملکرد').last().waitFor();
});

test('a report is written while the page can’t be refreshed', async ({ page, server }) => {
  await signIn(page, 'rep');
  await page.goto('/bi?period=last');
  await button(page, 'تعریف پوشش پزشکان هدف').tap();
  await button(page, 'گزارش مشکل داده').last().tap();
  const text = page.getByPlaceholder('مثلاً ویزیت‌های ۱۲ آبان من شمرده نشده است.');
  await text.fill(' سه پزشک جا مانده‌اند. ');
  const send = button(page, 'ارسال برای واحد برنامه‌ریزی');
  await page.context().setOffline(true);
  await send.tap();
  await page.getByText(/^به سرور دسترسی نیست/).waitFor();

  server.fault({ path: '/bi', method: 'GET', answer: 500 });
  const reads = () => server.arrived('/bi/rep').length;
  const before = reads();
  await page.context().setOffline(false);
  await comeBack(page);
  await expect.poll(reads).toBeGreaterThan(before);
  await expect(text).toHaveValue(' سه پزشک جا مانده‌اند. ');
  await send.tap();
  await page.getByText('گزارش برای واحد برنامه‌ریزی فرستاده شد.').waitFor();
  expect(server.arrived('/bi/issue').at(-1)?.body).toMatchObject({
    view: 'rep',
    metric: 'coverage',
    text: 'سه پزشک جا مانده‌اند.',
  });
});

test('an admin changes what the ranking goes by, and opens a rep from it', async ({ page }) => {
  await signIn(page, 'admin');
  await page.goto('/bi?period=last');
  const first = button(page, /^رتبه ۱، /);
  const before = await first.getAttribute('aria-label');
  await button(page, 'تنظیم وزن‌ها').tap();
  await page.getByLabel('وزن ویزیت در برابر هدف').fill('۰');
  await page.getByText('جمع: ۷۰ از ۱۰۰ (باید دقیقاً ۱۰۰ باشد)').waitFor();
  await expect(button(page, 'ذخیره وزن‌ها')).toBeDisabled();
  await page.getByLabel('وزن پوشش پزشکان هدف').fill('55.25');
  await button(page, 'ذخیره وزن‌ها').tap();
  await page.getByText('وزن‌ها ذخیره شد.').waitFor();
  await expect(first).not.toHaveAttribute('aria-label', before ?? '');

  await first.tap();
  const name = (await first.getAttribute('aria-label'))?.split('، ')[1] ?? '';
  await page.getByRole('link', { name: 'عملکرد این مدرپ ←' }).tap();
  await button(page, `مدرپ: ${name}`).waitFor();
  await button(page, /^بازه: ماه قبل/)
    .filter({ visible: true })
    .waitFor();
});

test('reps see their own figures, and a delegate the team’s', async ({ page }) => {
  await signIn(page, 'rep');
  await page.goto('/bi?view=team&period=last');
  await tile(page, 'ویزیت‌ها').waitFor();
  await expect(page.getByRole('tab')).toHaveCount(0);
  const ranking = page.getByRole('heading', { name: 'رتبه مدرپ‌ها' });
  await expect(ranking).toBeHidden();

  await signIn(page, 'rep2');
  await page.goto('/oversight');
  await page.getByRole('link', { name: /^داشبورد تیم/ }).tap();
  await ranking.waitFor();
  await expect(page.getByRole('tab', { name: 'تیم' })).toHaveAttribute('aria-selected', 'true');
});
