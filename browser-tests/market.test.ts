import { readFile } from 'node:fs/promises';
import type { Page } from '@playwright/test';
import { addDays, isoDay, jdate } from '@/core/format';
import { button, expect, signIn, test } from './fixtures';

const total = (page: Page) => page.getByText(/مورد \|\s+از گزارش/);

test('a manager filters by chip, matrix and date, and takes all of it along', async ({ page, server }) => {
  await signIn(page, 'manager');
  await page.goto('/admin/mi');
  await button(page, 'بیمه').tap();
  await expect(button(page, 'بعدی')).toBeVisible();
  await expect(button(page, 'همه')).toHaveAttribute('aria-selected', 'false');

  // none of the first topics
  await button(page, 'همه').tap();
  await page.getByRole('tab', { name: 'ماتریس' }).tap();
  await button(page, 'کمپین دیجیتال').tap();
  await expect(page.getByText(/^۲ مورد/)).toBeVisible();
  await expect(page.getByRole('tab', { name: 'فهرست ۲' })).toHaveAttribute('aria-selected', 'true');

  await button(page, 'فیلتر').tap();
  await button(page, 'موضوع: کمپین دیجیتال').tap();
  await page.getByRole('dialog', { name: 'موضوع' }).getByText('همه').tap();
  const date = page.getByLabel('از تاریخ');
  await date.fill('1404/12/30');
  await expect(button(page, 'اعمال')).toBeDisabled();
  const since = addDays(isoDay(), -60);
  await date.fill(jdate(since).replaceAll('/', '-'));
  await button(page, 'اعمال').tap();
  await expect(button(page, 'فیلتر ۱')).toBeVisible();
  await expect(total(page)).toBeVisible();

  const download = page.waitForEvent('download');
  await button(page, 'CSV').tap();
  const file = await download;
  expect(file.suggestedFilename()).toBe('mi.csv');
  const lines = (await readFile(await file.path(), 'utf8')).split('\r\n').slice(1);
  expect(lines.length).toBeGreaterThan(20);
  expect(lines.filter((line) => line.slice(1, 11) < since)).toEqual([]);
  const answered = server.arrived('/admin/mi').at(-1);
  expect(answered?.query).toEqual({ from: since, page: '1' });
  await expect(page.getByText(new RegExp(`^${lines.length.toLocaleString('fa')} مورد`))).toBeVisible();
});

test('a refused filter leaves the way to another', async ({ page, server }) => {
  await signIn(page, 'manager');
  await page.goto('/admin/mi');
  await total(page).waitFor();
  server.fault({ path: '/admin/mi', answer: 422, body: { error: 'این موضوع شناخته نیست.' }, times: 1 });
  await button(page, 'قیمت').tap();
  await expect(page.getByText('پیدا نشد.')).toBeVisible();
  await expect(page.getByText('در داروخانه‌های اطراف پیدا نمی‌شود.')).toBeHidden();
  await button(page, 'بیمه').tap();
  await expect(total(page)).toBeVisible();
  await expect(page.getByText('پیدا نشد.')).toBeHidden();
});
