import type { Page } from '@playwright/test';
import type { DevServer } from '../dev-server/server';
import { button, expect, signIn, test, typeSignIn } from './fixtures';

const search = (page: Page) => page.getByLabel('جستجو', { exact: true });
const row = (page: Page, name: string | RegExp) => page.getByRole('link').filter({ hasText: name });

/** The phone has fetched its lists so many times. */
const fetched = (server: DevServer, times: number) =>
  expect.poll(() => server.arrived('/rep/offline').length).toBe(times);

const rename = ({ company }: DevServer, ref: string, name: string) =>
  Object.assign(company.customers.find(({ type, id }) => `${type}:${id}` === ref) ?? {}, { name });

async function openList(page: Page) {
  await page.getByRole('tab', { name: 'مشتریان' }).tap();
  await page.getByText(/^\S+ مورد \|/).waitFor();
}

test('a form finds customers by name, city and centre, and on the phone without a connection', async ({
  page,
  server,
}) => {
  rename(server, 'center:1', 'بیمارستان ایرانمهر');
  await signIn(page, 'rep');
  await page.goto('/');
  await fetched(server, 1);
  await page.goto('/chat');
  await button(page, /^پرسش درباره یک مشتری/).tap();
  await page.getByText('دست‌کم دو حرف').waitFor();
  const field = page.getByPlaceholder('نام را بنویسید…');
  const type = (text: string) =>
    // a list that still slides away holds the keyboard
    expect(async () => {
      await field.fill(text);
      await expect(field).toHaveValue(text, { timeout: 500 });
    }).toPass();
  await type('شريعتي'); // from an Arabic keyboard
  await button(page, /گلناز شریعتی/).waitFor();

  await button(page, 'شهر').tap();
  await button(page, /^مشهد/).tap();
  await page.getByText('مشتری‌ای با این فیلتر‌ها پیدا نشد.').waitFor();
  await button(page, 'شهر: مشهد').tap();
  await button(page, 'همه').last().tap();

  await type('');
  await button(page, 'بیمارستان').tap();
  await page.getByPlaceholder('جستجو', { exact: true }).fill('ایرانمهر');
  await button(page, /^بیمارستان ایرانمهر تهران/).tap();
  await button(page, /شهرام ن/).waitFor();

  await page.context().setOffline(true);
  await type('نیک پور');
  await page.getByText('بدون اینترنت؛ جستجو در فهرست').waitFor();
  await button(page, /شهرام ن.*مشتری شما/).tap();
  await expect(page).toHaveURL(/customer=doctor(:|%3A)1$/);
});

test('a rep works with the lists on the phone, and each rep with their own', async ({ page, server }) => {
  await signIn(page, 'rep');
  await page.goto('/');
  await fetched(server, 1);
  await openList(page);
  await page.context().setOffline(true);
  await search(page).fill('رفیعی');
  await page.getByText('فهرست مشتریان شما از نسخه ذخیره‌شده روی گوشی').waitFor();
  await expect(row(page, 'دکتر مهتاب رفیعی')).toHaveCount(1);
  await search(page).fill('شریعتی');
  await page.getByText('موردی پیدا نشد.').waitFor();
  await button(page, 'همه').tap();
  await row(page, 'دکتر گلناز شریعتی').tap();
  await page.getByText('بدون اینترنت؛ آنچه روی گوشی ذخیره شده است.').waitFor();
  await expect(page.getByRole('heading', { name: 'دکتر گلناز شریعتی' })).toBeVisible();
  await page.goBack();

  // four hours later the connection is back
  rename(server, 'doctor:2', 'مهتاب رفیعی کاشانی');
  await page.evaluate(() => {
    const now = Date.now;
    Date.now = () => now() + 4 * 3_600_000;
  });
  await page.context().setOffline(false);
  await search(page).fill('');
  await fetched(server, 2);
  await page.context().setOffline(true);
  await search(page).fill('کاشانی');
  await row(page, 'دکتر مهتاب رفیعی کاشانی').waitFor();

  await page.context().setOffline(false);
  await page.getByRole('tab', { name: 'بیشتر' }).tap();
  await button(page, 'خروج از حساب').tap();
  await button(page, 'خروج').tap();
  await page.getByLabel('نام کاربری').waitFor();
  await typeSignIn(page, 'rep2');
  await fetched(server, 3);
  await openList(page);
  await page.context().setOffline(true);
  await search(page).fill('رفیعی');
  await page.getByText('موردی پیدا نشد.').waitFor();
  await search(page).fill('شریعتی');
  await row(page, 'دکتر گلناز شریعتی').waitFor();
});
