import type { Page } from '@playwright/test';
import type { DevServer } from '../dev-server/server';
import { button } from './fixtures';

export const report = (page: Page) => page.getByLabel('متن گزارش');
export const save = (page: Page) => button(page, 'ثبت ویزیت').tap();

/** Opens the form for a customer, as other screens do. */
export async function open(page: Page, customer: string, query = '') {
  await page.goto(`/rep/new?customer=${customer}${query}`);
  await report(page).waitFor();
}

/** A visit type of the company's own, with the field that it needs. */
export async function chooseLaunch(page: Page) {
  await button(page, 'ویزیت معرفی محصول').tap();
  await page
    .getByRole('group', { name: /بروشور داده شد/ })
    .getByRole('button', { name: 'بله' })
    .tap();
}

/** The visits that were stored since the morning, the oldest first. */
export const stored = ({ company }: DevServer, since: number) => company.visits.slice(since);

export const queued = /^اینترنت در دسترس نیست؛ ویزیت در «صف ارسال» ماند/;
export const NOTHING_WAITS = 'ویزیت نیمه‌کاره یا ارسال‌نشده‌ای روی این گوشی نیست.';

export const PIXEL = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
);

export async function pickPhoto(page: Page, name: string, buffer = PIXEL) {
  await button(page, 'پیوست').tap();
  const chooser = page.waitForEvent('filechooser');
  await button(page, 'عکس').tap();
  await (await chooser).setFiles({ name, mimeType: 'image/png', buffer });
}
