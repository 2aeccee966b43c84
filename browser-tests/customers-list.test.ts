import type { Page } from '@playwright/test';
import { button, expect, signIn, test } from './fixtures';

const tab = (page: Page, name: RegExp) => page.getByRole('tab', { name });
const search = (page: Page) => page.getByLabel('جستجو', { exact: true });
const row = (page: Page, name: string) => page.getByRole('link').filter({ hasText: name });

test('a manager narrows the list, defines a doctor in a known hospital, and finds the doctor there', async ({
  page,
}) => {
  await signIn(page, 'manager');
  await page.goto('/');
  await tab(page, /^مشتریان/).tap();
  await page.getByText('در فهرست مدرپ‌های تیم شما').waitFor();
  await search(page).fill('آرمین کسایی');
  // typed a moment ago, it stays when the sheet is applied
  await button(page, 'فیلتر').tap();
  await button(page, /KOL/).tap();
  await button(page, 'اعمال').tap();
  await button(page, 'پاک کردن جستجو و فیلتر‌ها').tap();
  await expect(search(page)).toHaveValue('');
  await expect(button(page, 'فیلتر')).toBeVisible();

  await button(page, 'مشتری تازه').tap();
  const define = button(page, 'تعریف مشتری');
  await page.getByLabel('نام', { exact: true }).fill(' آ ');
  await expect(define).toBeDisabled();
  await page.getByLabel('نام', { exact: true }).fill('آرمین کسایی');
  await page.getByLabel('شهر', { exact: true }).fill('تهران');
  await button(page, 'بیمارستان').last().tap();
  await button(page, /^بیمارستان یا مرکز \(اختیاری\)/).tap();
  await page.getByPlaceholder('نام بیمارستان یا مرکز').fill('بیمارستان مهر');
  await button(page, /^بیمارستان مهر .*ونک$/)
    .first()
    .tap();
  await button(page, 'سارا احمدی').tap();
  await define.tap();
  await expect(page).toHaveURL(/\/customer\/doctor\/\d+$/);

  await page.goBack();
  await search(page).fill('کسایی');
  await row(page, 'دکتر آرمین کسایی').waitFor();
  await expect(row(page, 'دکتر آرمین کسایی')).toContainText('مدرپ: سارا احمدی');
});

test('a link into the list works every time', async ({ page, server }) => {
  const { company } = server;
  const rep = company.people.find(({ username }) => username === 'rep');
  company.notifications.push({
    id: 1,
    personId: rep?.id ?? '',
    title: 'یک پزشک بیرون از فهرست هدف',
    link: `/rep/customers?target=0&q=${encodeURIComponent('آذرنیا')}`,
    read_at: null,
    created_at: '2026-01-03T08:00:00',
  });
  await signIn(page, 'rep');
  // also the one that the app was opened with
  await page.goto(company.notifications.at(-1)?.link ?? '');
  await row(page, 'دکتر پیمان آذرنیا').waitFor();
  await search(page).fill('');
  for (let times = 0; times < 2; times++) {
    await page.getByRole('button', { name: /^اعلان‌ها/ }).tap();
    await button(page, /یک پزشک بیرون از فهرست هدف/).tap();
    await row(page, 'دکتر پیمان آذرنیا').waitFor();
    await button(page, 'فیلتر (۱)').tap();
    await button(page, 'پاک کردن').tap();
    await button(page, 'پاک کردن جستجو').tap();
    await expect(search(page)).toHaveValue('');
  }
});
