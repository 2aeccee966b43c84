import { readFile } from 'node:fs/promises';
import type { Page } from '@playwright/test';
import { button, expect, signIn, test } from './fixtures';

const rows = (page: Page) => page.getByRole('link').filter({ hasText: 'دقیقه' });

test('a manager rejects the only visit on the last page of those that wait, and shares the rest', async ({
  page,
}) => {
  await signIn(page, 'manager');
  await page.goto('/visits');
  await button(page, 'منتظر تأیید').tap();
  await page.getByText('۲۱ ویزیت').waitFor();
  await button(page, 'بعدی').tap();
  await expect(rows(page)).toHaveCount(1);
  await rows(page).tap();
  await button(page, 'رد').tap();
  await page.getByPlaceholder('علت رد (الزامی)').fill('محل ویزیت نامشخص است.');
  await button(page, 'ثبت رد').tap();
  await expect(page.getByText('محل ویزیت نامشخص است.')).toBeVisible();

  await page.goBack();
  await page.getByText('۲۰ ویزیت').waitFor();
  await expect(rows(page).first()).toContainText('منتظر تأیید');
  await expect(button(page, 'بعدی')).toBeHidden();

  const download = page.waitForEvent('download');
  await button(page, 'CSV').tap();
  const file = await download;
  expect(file.suggestedFilename()).toBe('visits.csv');
  const text = await readFile(await file.path(), 'utf8');
  expect(text.startsWith('\uFEFF')).toBe(true);
  expect(text.split('\r\n')).toHaveLength(1 + 20);
});

test('the filter begins as the address says; its sheet shows that and goes on from there', async ({
  page,
  server,
}) => {
  const rep = server.company.people.find(({ username }) => username === 'rep');
  await signIn(page, 'manager');
  await page.goto(`/visits?rep=${rep?.id}&valid=0`);
  await button(page, 'فیلتر ۲').tap();
  await expect(button(page, `مدرپ: ${rep?.name}`)).toBeVisible();
  await expect(button(page, 'اعتبار: نامعتبر')).toBeVisible();

  // half a date is no day to filter by
  await page.getByLabel('از', { exact: true }).fill('۱۴۰۴/۰۱/');
  await expect(button(page, 'اعمال')).toBeDisabled();
  await page.getByLabel('از', { exact: true }).fill('۱۴۰۴/۰۱/۰۱');
  await button(page, 'نوع: همه').tap();
  await button(page, 'داروخانه').tap();
  await button(page, 'اعمال').tap();
  await expect(button(page, 'فیلتر ۴')).toBeVisible();
  await expect(page.getByText('ویزیتی پیدا نشد.')).toBeVisible();

  await button(page, 'امروز').tap();
  await expect(button(page, 'فیلتر ۲')).toBeVisible();
  await button(page, 'امروز').tap();
  await expect(button(page, 'فیلتر')).toBeVisible();
  await expect(rows(page).first()).toBeVisible();

  // a rep who isn't on offer has no name there
  await page.goto('/visits?rep=0');
  await button(page, 'فیلتر ۱').tap();
  await expect(button(page, 'مدرپ: یک مدرپ')).toBeVisible();
});
