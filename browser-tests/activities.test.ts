import type { Page } from '@playwright/test';
import type { DevServer } from '../dev-server/server';
import { button, expect, onPhone, putAway, signIn, test } from './fixtures';

test.use({ permissions: ['geolocation'] });

const sheet = (page: Page) => page.getByRole('dialog');

const event = ({ company }: DevServer, title: string) =>
  company.records.find(({ body }) => body.title === title);

/** Opens an event from the list. */
async function open(page: Page, title: string) {
  await page.goto('/activities');
  await page.getByRole('link').filter({ hasText: title }).tap();
}

test('a rep begins events from the list: a small form in a sheet, a large one on a page', async ({
  page,
  server,
}) => {
  await signIn(page, 'rep');
  await page.goto('/activities');
  await button(page, 'رویداد تازه').tap();
  await sheet(page).getByRole('radio', { name: 'فعالیت غیرمیدانی' }).tap();
  await page.getByLabel('عنوان *').fill('وبینار دیابت');
  await button(page, 'فردا').tap();
  await button(page, 'ثبت در برنامه').tap();
  await expect(page.getByText('«فعالیت غیرمیدانی» ثبت شد.')).toBeVisible();
  await expect(page.getByRole('link').filter({ hasText: 'وبینار دیابت' })).toBeVisible();

  await button(page, 'رویداد تازه').tap();
  await sheet(page).getByRole('radio', { name: 'غرفه همایش' }).tap();
  await expect(page).toHaveURL(/record\/new\?type=congress/);
  await page.getByLabel('نام همایش *').fill('همایش دیابت');
  await button(page, 'فردا').first().tap();
  await button(page, /پرسیلا/).first().tap();
  await button(page, 'ثبت در برنامه').tap();
  await expect(page.getByText('نام همایش: همایش دیابت')).toBeVisible();
  expect(server.company.records.at(-1)?.body).toMatchObject({ type: 'congress', plan: true });
});

test('before its forms are on the phone an event is asked for in vain, and its next tap opens them', async ({
  page,
  server,
}) => {
  server.fault({ path: '/types', delay: 4000 });
  await signIn(page, 'rep');
  await page.goto('/activities');
  await button(page, 'رویداد تازه').tap();
  await expect(page.getByText('فرم‌ها هنوز روی گوشی نیستند')).toBeVisible();
  await expect.poll(() => onPhone(page, 'defs-v1')).toContain('congress');
  await expect(sheet(page)).toBeHidden();
  await button(page, 'رویداد تازه').tap();
  await expect(sheet(page).getByText('کدام رویداد؟')).toBeVisible();
});

test('a rep invites, holds an event at its place, and corrects its report', async ({ page, server }) => {
  await signIn(page, 'rep');
  await open(page, 'نشست لیپید');
  await button(page, 'تغییر دعوت‌شدگان').tap();
  await button(page, 'برداشتن سارا محبی').tap();
  // the phone ends the app there
  await putAway(page);
  await expect.poll(() => onPhone(page, 'left-work-v1')).toContain('invite-');
  await page.reload();
  await button(page, 'تغییر دعوت‌شدگان').tap();
  await expect(button(page, 'برداشتن سارا محبی')).toBeHidden();
  for (const name of ['علی رضوی', 'مینا صبوری', 'کاوه امینی']) {
    await page.getByLabel('یا با نام').fill(name);
    await button(page, 'افزودن').tap();
  }
  await button(page, 'ذخیره').tap();
  await expect(page.getByText('شمار دعوت‌شدگان از آنچه تأیید شده است بیشتر شد.')).toBeVisible();
  await button(page, 'برداشتن کاوه امینی').tap();
  await button(page, 'ذخیره').tap();
  await expect(page.getByText('۳ دعوت‌شده')).toBeVisible();

  await button(page, 'برگزار شد').tap();
  const held = button(sheet(page), 'برگزار شد');
  await expect(held).toBeDisabled();
  const marks = sheet(page).getByRole('tab', { name: 'آمد', exact: true });
  for (const mark of await marks.all()) await mark.tap();
  await page.getByLabel(/^شمار دیگر حاضران/).fill('12');
  await putAway(page);
  await expect.poll(() => onPhone(page, 'left-work-v1')).toContain('hold-');
  await page.reload();
  await expect(page.getByLabel(/^شمار دیگر حاضران/)).toHaveValue('۱۲');
  await held.tap();
  await expect(page.getByText('برگزاری ثبت شد.')).toBeVisible();
  await expect(page.getByText('۰ متر تا محل تعیین‌شده')).toBeVisible();

  await button(page, 'ویرایش گزارش').tap();
  await sheet(page).getByRole('tab', { name: 'نیامد' }).first().tap();
  await page.getByLabel(/^شمار دیگر حاضران/).fill('');
  await button(page, 'ذخیره گزارش').tap();
  await expect(page.getByText('۳ دعوت‌شده، ۲ آمد، ۰ تا پایان ماند، ۱ نیامد')).toBeVisible();
  expect(event(server, 'نشست لیپید')?.body).toMatchObject({ others: 0, values: { f1: 45_000_000 } });
});

test('far from its place an event is held with a reason', async ({ page, server }) => {
  await signIn(page, 'rep');
  await open(page, 'نشست نارسایی قلب');
  await button(page, 'برگزار شد').tap();
  await button(sheet(page), 'برگزار شد').tap();
  await page.getByPlaceholder('علت').fill('سالن بیمارستان پر بود');
  await button(page, 'ثبت').tap();
  await expect(page.getByText('برگزاری ثبت شد و منتظر تأیید مدیر است.')).toBeVisible();
  await expect(page.getByText('سالن بیمارستان پر بود')).toBeVisible();
  expect(event(server, 'نشست نارسایی قلب')?.holding).toMatchObject({ review: 'pending', accuracy: 15 });
});

test('an event is cancelled from its page, which then closes', async ({ page, server }) => {
  await signIn(page, 'rep');
  await open(page, 'ژورنال‌کلاب قلب');
  await button(page, 'لغو این برنامه').tap();
  await button(page, 'لغو برنامه').tap();
  await expect(page.getByText('«ژورنال‌کلاب قلب» از برنامه حذف شد.')).toBeVisible();
  await expect(page).toHaveURL(/\/activities$/);
  const { id } = event(server, 'ژورنال‌کلاب قلب') ?? {};
  const calls = server.arrived(`/activities/${id}`).map(({ method }) => method);
  expect(calls).toEqual(['GET', 'DELETE']);
});

test('the list shows a cancellation that ends after its page was left', async ({ page, server }) => {
  await signIn(page, 'rep');
  await open(page, 'ژورنال‌کلاب قلب');
  const { id } = event(server, 'ژورنال‌کلاب قلب') ?? {};
  server.fault({ path: `/activities/${id}`, method: 'DELETE', delay: 1500, times: 1 });
  await button(page, 'لغو این برنامه').tap();
  await button(page, 'لغو برنامه').tap();
  await expect(sheet(page)).toBeHidden();
  await page.goBack();
  const row = page.getByRole('link').filter({ hasText: 'ژورنال‌کلاب قلب' });
  await expect(row).toContainText('در برنامه');
  await expect(row).toContainText('لغوشده');
});

test('a manager approves and rejects, and takes that back; another one who comes later is told', async ({
  page,
  browser,
  server,
}) => {
  const pending = server.company.records.find(({ body }) => body.title?.startsWith('نشست پزشکان قلب تهران'));
  const address = `/activity/${pending?.id}`;
  const admin = await (await browser.newContext({ baseURL: server.address, hasTouch: true })).newPage();
  await signIn(admin, 'admin');
  await admin.goto(address);
  await signIn(page, 'manager');
  await page.goto(address);

  await button(page, 'رد').tap();
  await page.getByPlaceholder('علت رد (الزامی)').fill('بودجه تمام شده است.');
  await button(page, 'ثبت رد').tap();
  await expect(page.getByText('توضیح مدیر: بودجه تمام شده است.')).toBeVisible();
  await page.getByText('بازگردانی').tap();
  await expect(page.getByText('منتظر تأیید مدیر')).toBeVisible();
  expect(pending?.decision).toBeUndefined();
  await button(page, 'تأیید').tap();
  await expect(page.getByText(/^تأیید شد توسط بهرام صادقی/)).toBeVisible();

  await button(admin, 'تأیید').tap();
  await expect(admin.getByText('این مورد پیش‌تر تصمیم‌گیری شده است.')).toBeVisible();
  await expect(button(admin, 'رد')).toBeHidden();

  await open(page, 'نشست فشار خون');
  await button(page, 'تأیید').tap();
  await expect(page.getByText('تأییدشده (بهرام صادقی)')).toBeVisible();
});
