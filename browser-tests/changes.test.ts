import type { Page } from '@playwright/test';
import { expect, signIn, test } from './fixtures';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last();

test('a work place whose answer was lost is there once, and the sheet says so and closes', async ({
  page,
  server,
}) => {
  await signIn(page, 'manager');
  await page.goto('/customer/doctor/1');
  await button(page, 'افزودن محل کار').tap();
  await page.getByLabel('نشانی محل').fill('خیابان ولیعصر، پلاک ۱۲');
  server.fault({ path: '/customers/doctor/1/place', answer: 'lost', times: 1 });
  await button(page, 'افزودن محل کار').tap();
  await page.getByText('ثبت شده است؛ فقط پاسخ سرور نرسیده بود.').waitFor();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(page.getByText(/خیابان ولیعصر، پلاک ۱۲/)).toHaveCount(1);
});

test('a sheet goes with its page when another one opens from it, and is there again on the way back', async ({
  page,
}) => {
  await signIn(page, 'rep');
  await page.goto('/customer/doctor/1');
  await button(page, 'پیشنهاد محل کار تازه').tap();
  const address = page.getByLabel('نشانی محل');
  await address.fill('خیابان ولیعصر، پلاک ۱۲');
  await button(page, 'درمانگاه و کلینیک').tap();
  await button(page, /^کدام بیمارستان یا مرکز؟/).tap();
  await page.getByRole('dialog').last().getByRole('textbox').fill('درمانگاه آذرنوش');
  await button(page, /^درخواست تعریف «درمانگاه آذرنوش»/).tap();
  await expect(page.getByLabel(/^شرح/)).toHaveValue(/^نام: درمانگاه آذرنوش/);
  await expect(address).toBeHidden();
  await page.goBack();
  await expect(address).toHaveValue('خیابان ولیعصر، پلاک ۱۲');
});

test('a manager’s note waits for its visit while he looks elsewhere, and a lost answer frees no button', async ({
  page,
  server,
}) => {
  await signIn(page, 'manager');
  await page.goto('/visits');
  await button(page, 'منتظر تأیید').tap();
  const rows = page.getByRole('link').filter({ hasText: 'دقیقه' });
  const note = page.getByPlaceholder('توضیح برای مدرپ');
  await rows.first().tap();
  await button(page, '+ توضیح').tap();
  await note.fill('تلفنی پرسیدم.');
  await page.goBack();
  await rows.nth(1).tap();
  await button(page, '+ توضیح').waitFor();
  await expect(note).toBeHidden();
  await page.goBack();
  await rows.first().tap();
  await expect(note).toHaveValue('تلفنی پرسیدم.');

  server.fault({ path: '/admin/decide', delay: 3000, answer: 'lost', times: 1 });
  await button(page, 'تأیید').tap();
  // the visit was looked at before the decision went out; from now on it can't be read
  await expect.poll(() => server.arrived('/admin/decide').length).toBe(1);
  server.fault({ path: '/visits', answer: 500 });
  await page.getByText('به سرور دسترسی نیست').waitFor();
  await expect(button(page, 'تأیید')).toBeDisabled();
  server.clearFaults();
  await expect(button(page, 'تأیید')).toBeHidden();
  expect(server.arrived('/admin/decide')).toMatchObject([{ body: { ok: true, note: 'تلفنی پرسیدم.' } }]);
});
