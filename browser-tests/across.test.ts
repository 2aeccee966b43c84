import type { Page } from '@playwright/test';
import { fa } from '@/core/format';
import { button, expect, sheet, signIn, test } from './fixtures';
import { report, save } from './onVisitForm';

test.use({ permissions: ['geolocation', 'microphone'] });

const tab = (page: Page, name: string | RegExp) =>
  page.getByRole('tab', { name, exact: typeof name === 'string' });
const link = (page: Page, name: string | RegExp) =>
  page.getByRole('link', { name }).filter({ visible: true });
const menuRow = (page: Page, label: string) =>
  page.getByRole('link').filter({ has: page.getByText(label, { exact: true }) });

test('a visit shows in every tab that stands open, and on all pages that count it', async ({
  page,
  server,
}) => {
  await signIn(page, 'rep');
  await page.goto('/');
  const doctor = /دکتر شهرام نيك‌پور/;
  await tab(page, 'مشتریان').tap();
  await page.getByLabel('جستجو', { exact: true }).fill('نیک‌پور');
  await expect(link(page, doctor)).toContainText('دیروز');
  await tab(page, 'تقویم').tap();
  const planned = page.getByRole('group', { name: doctor });
  await button(page, 'شروع ویزیت').first().tap();
  await page.getByText(/حضور شما ساعت .* ثبت شد/).waitFor();
  await report(page).fill('نمونه دادم.');
  await save(page);
  await page.waitForURL(/\/visit\/\d+$/);
  await page.getByText('پرونده مشتری ←').tap();
  const all = server.company.visits.filter(({ ctype, cid }) => ctype === 'doctor' && cid === 1);
  await expect(tab(page, `سابقه ${fa(all.length)}`)).toBeVisible();
  await page.goBack();
  await page.goBack();

  await tab(page, 'تقویم').tap();
  await expect(planned.getByText('انجام‌شده')).toBeVisible();
  await tab(page, 'مشتریان').tap();
  await expect(link(page, doctor)).toContainText('امروز');
  await tab(page, 'امروز').tap();
  await expect(page.getByText('ویزیت بعدی').locator('..')).toContainText('داروخانه ونک');
});

test('what a manager decides on a visit’s page counts in the list, the queue and at home', async ({
  page,
}) => {
  await signIn(page, 'manager');
  await page.goto('/');
  await expect(page.getByText('۲۱ ویزیت')).toBeVisible();
  await tab(page, /صف تأیید/).tap();
  await expect(tab(page, 'ویزیت‌ها ۲۱')).toBeVisible();
  await tab(page, 'بیشتر').tap();
  await menuRow(page, 'ویزیت‌ها').tap();
  await button(page, 'منتظر تأیید').tap();
  await expect(page.getByText('۲۱ ویزیت', { exact: true }).last()).toBeVisible();
  await link(page, /منتظر تأیید/)
    .first()
    .tap();
  await button(page, 'تأیید').tap();
  await expect(page.getByText('تأیید مدیر').first()).toBeVisible();
  await page.goBack();
  await expect(page.getByText('۲۰ ویزیت', { exact: true }).last()).toBeVisible();
  await page.goBack();
  await tab(page, /صف تأیید/).tap();
  await expect(tab(page, 'ویزیت‌ها ۲۰')).toBeVisible();
  await tab(page, 'تیم').tap();
  await expect(page.getByText('۲۰ ویزیت', { exact: true })).toBeVisible();
});

test('a line’s new name stands wherever the line is named', async ({ page }) => {
  await signIn(page, 'admin');
  await page.goto('/');
  await tab(page, 'بیشتر').tap();
  // read a moment ago under the old name
  await menuRow(page, 'قواعد گرید و برنامه‌ریزی').tap();
  await expect(page.getByText('Cardio', { exact: true }).first()).toBeVisible();
  await page.goBack();
  await menuRow(page, 'مدیران و لاین‌ها').tap();
  await button(page, 'نام و واحد').first().tap();
  await sheet(page).getByLabel('نام', { exact: true }).fill('Heart');
  await sheet(page).getByRole('button', { name: 'ذخیره' }).tap();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await page.goBack();
  await menuRow(page, 'قواعد گرید و برنامه‌ریزی').tap();
  await expect(page.getByText('Heart', { exact: true }).first()).toBeVisible();
  await expect(page.getByText('Cardio', { exact: true })).toHaveCount(0);

  await signIn(page, 'manager');
  await page.goto('/admin/more');
  await menuRow(page, 'لاین Heart').tap();
  await link(page, 'سارا احمدی')
    .or(button(page, /سارا احمدی/))
    .first()
    .tap();
  await expect(page.getByText(/·\sHeart ·/)).toBeVisible();
});

test('an open app shows what others changed as soon as its user looks there again', async ({
  page,
  server,
}) => {
  await page.clock.install();
  await signIn(page, 'rep');
  await page.goto('/');
  await tab(page, 'مشتریان').tap();
  await link(page, 'دکتر آرش گودرزی').waitFor();
  await tab(page, 'امروز').tap();
  for (const customer of server.company.customers)
    if (customer.name === 'آرش گودرزی') customer.name = 'آرش گودرزی‌فر';
  await page.clock.fastForward(60_000);
  await tab(page, 'مشتریان').tap();
  await link(page, 'دکتر آرش گودرزی‌فر').waitFor();
});
