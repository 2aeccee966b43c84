import type { Page } from '@playwright/test';
import type { StoredRecord } from '../dev-server/company/records/records';
import type { DevServer } from '../dev-server/server';
import { button, comeBack, expect, onPhone, putAway, signIn, test } from './fixtures';
import { PIXEL } from './onVisitForm';

const dialog = (page: Page) => page.getByRole('dialog');

function recordOf({ company }: DevServer, title: string): StoredRecord {
  const found = company.records.find(({ body }) => body.title === title);
  if (!found) throw new Error(`no record is called ${title}`);
  return found;
}

/** Once the server answers again, what waits may also go out before the tap: then the button is gone. */
const sendNow = (page: Page) =>
  button(page, 'ارسال اکنون')
    .tap({ timeout: 3000 })
    .catch(() => {});

const WITH_AI = 'قفسه داروخانه ونک';

test('a rep ticks office work that lacks a part of its report, cancels it and restores it', async ({
  page,
  server,
}) => {
  const record = recordOf(server, WITH_AI);
  await signIn(page, 'rep');
  await page.goto(`/record/${record.id}`);

  await button(page, 'لغو این برنامه').tap();
  await expect(dialog(page).getByText('این هفته شروع شده است')).toBeVisible();
  await page.getByPlaceholder('علت').fill('داروخانه تعطیل بود');
  await button(page, 'ثبت').tap();
  await expect(page.getByText('لغوشده')).toBeVisible();
  expect(server.arrived(`/records/${record.id}/cancel`).map(({ body }) => body)).toEqual([
    {},
    { reason: 'داروخانه تعطیل بود' },
  ]);
  await button(page, 'بازگردانی به برنامه').tap();
  await expect(page.getByText('برنامه‌ریزی‌شده')).toBeVisible();

  // what was typed into an edit that was given up isn't a part of the report
  await button(page, 'ویرایش').tap();
  await page.getByLabel('کدام داروخانه').fill('داروخانه دیگر');
  await button(page, 'انصراف').tap();
  await expect(button(page, 'انجام شد')).toBeDisabled();
  await page.getByLabel('شمار بسته‌ها *').fill('۱۲');
  // done, although the phone hears nothing of it: nothing is left to send
  server.fault({ path: `/records/${record.id}/hold`, answer: 'lost', times: 1 });
  await button(page, 'انجام شد').tap();
  await expect(page.getByText('انجام‌شده')).toBeVisible();
  await expect(page.getByLabel('شمار بسته‌ها *')).toBeHidden();
  expect(record.body.values).toMatchObject({ f1: 'داروخانه ونک', f2: 12 });
});

test('a record shows whatever the server leaves out, and what was done to it elsewhere', async ({
  page,
  server,
}) => {
  const title = 'جلسه هفته آینده';
  const record = recordOf(server, title);
  const type = { code: 'meeting', base: 'meeting', name: 'جلسه' };
  const body = { id: record.id, type, title, spec: null, values: null, can: null, state: 'planned' };
  server.fault({ path: `/records/${record.id}`, answer: 200, body });
  await signIn(page, 'rep');
  await page.goto(`/record/${record.id}`);
  await expect(page.getByRole('heading', { name: title })).toBeVisible();

  server.clearFaults();
  await page.reload();
  await button(page, 'لغو این برنامه').waitFor();
  record.cancelled_at = record.created_at;
  await button(page, 'لغو این برنامه').tap();
  await expect(page.getByText('این مورد دیگر لغو نمی‌شود.')).toBeVisible();
  await button(page, 'بازگردانی به برنامه').waitFor();
  // done, although the phone hears nothing of it
  server.fault({ path: `/records/${record.id}/restore`, answer: 'lost', times: 1 });
  await button(page, 'بازگردانی به برنامه').tap();
  await expect(button(page, 'لغو این برنامه')).toBeVisible();
});

test('a rep corrects a report, and changes nothing else in the record', async ({ page, server }) => {
  const record = recordOf(server, 'قفسه داروخانه نوری');
  const before = record.body.values;
  await signIn(page, 'rep');
  await page.goto(`/record/${record.id}`);
  await button(page, 'ویرایش گزارش').tap();
  await dialog(page).getByLabel('شمار بسته‌ها *').fill('۱۵');
  await dialog(page).getByLabel('آنچه کم بود').fill('');
  await button(page, 'ذخیره گزارش').tap();
  await expect(dialog(page)).toBeHidden();
  await expect(page.getByText('۱۵', { exact: true })).toBeVisible();
  const sent = server.arrived(`/records/${record.id}`).filter(({ method }) => method === 'PATCH');
  expect(sent.map(({ body }) => body)).toEqual([{ values: { f2: 15, f3: null } }]);
  expect(record.body.values).toEqual({ f1: before.f1, f2: 15 });
});

test('a correction that the phone ended with the app is in its sheet again, with its photo, and goes out once', async ({
  page,
  server,
}) => {
  const record = recordOf(server, 'قفسه داروخانه نوری');
  await signIn(page, 'rep');
  await page.goto(`/record/${record.id}`);
  await button(page, 'ویرایش گزارش').tap();
  await dialog(page).getByLabel('شمار بسته‌ها *').fill('۱۵');
  server.fault({ path: '/uploads', answer: 'silent' });
  const chooser = page.waitForEvent('filechooser');
  await button(page, 'انتخاب عکس').tap();
  await (await chooser).setFiles({ name: 'shelf.png', mimeType: 'image/png', buffer: PIXEL });
  await expect.poll(() => server.arrived('/uploads').length).toBeGreaterThan(0);
  await putAway(page);
  await expect.poll(() => onPhone(page, 'left-work-v1')).toContain('"files":[{');

  server.clearFaults();
  await page.reload();
  await button(page, 'ویرایش گزارش').tap();
  await expect(dialog(page).getByLabel('شمار بسته‌ها *')).toHaveValue('۱۵');
  await expect(page.getByLabel('shelf.png')).toBeVisible();
  await button(page, 'ذخیره گزارش').tap();
  await expect(dialog(page)).toBeHidden();
  expect(record.body.values).toMatchObject({ f2: 15, f4: [expect.any(Number)] });
  expect(await onPhone(page, 'left-work-v1')).toBe('not written yet');
});

test('an AI run that ends while a rep types fills the empty fields and leaves the typing', async ({
  page,
  server,
}) => {
  const record = recordOf(server, WITH_AI);
  await signIn(page, 'rep');
  await page.goto(`/record/${record.id}`);
  await expect(page.getByText('پس از تحلیل، نتیجه همین‌جا می‌آید.')).toBeVisible();
  // as a keypad for numbers writes it
  await page.getByLabel('شمار بسته‌ها *').fill('12');
  await button(page, 'ویرایش').tap();
  await page.getByLabel('عنوان').fill('قفسه داروخانه تجریش');
  for (const run of record.runs ?? []) run.takes = 1;
  await comeBack(page);
  await expect(page.getByText('هوش مصنوعی گزارش را خواند و فیلد‌های خالی را پر کرد.')).toBeVisible();
  await expect(page.getByLabel('نام مسئول قفسه')).toHaveValue('بهنام رازی');
  await expect(page.getByLabel('عنوان')).toHaveValue('قفسه داروخانه تجریش');
  await button(page, 'ذخیره').tap();
  await expect(page.getByRole('heading', { name: 'قفسه داروخانه تجریش' })).toBeVisible();
  expect(record.body.values).toMatchObject({ f5: 'پرسیلا', f6: 'بهنام رازی' });
  // the edit took only its own inputs along
  await expect(page.getByLabel('شمار بسته‌ها *')).toHaveValue('۱۲');
});

test('a rep mends a request that was refused after it had waited for a connection', async ({
  page,
  server,
}) => {
  await signIn(page, 'rep');
  await page.goto('/requests');
  server.fault({ path: '/records', answer: 503 });
  await button(page, 'درخواست جدید').tap();
  await page.getByLabel('شرح درخواست *').fill('بروشور می‌خواهم');
  await button(page, 'ثبت درخواست').tap();
  await expect(page.getByText('۱ مورد در صف ارسال؛ با برگشتن اینترنت فرستاده می‌شود.')).toBeVisible();

  server.clearFaults();
  const refusal = { error: 'بنویسید کدام بروشور.', code: 'field', field: 'text' };
  server.fault({ path: '/records', answer: 422, body: refusal, times: 1 });
  await sendNow(page);
  await expect(page.getByText('فرستاده نشد: بنویسید کدام بروشور.', { exact: true })).toBeVisible();
  await button(page, 'باز کردن').tap();
  const text = page.getByLabel('شرح درخواست *');
  await expect(text).toHaveValue('بروشور می‌خواهم');
  await text.fill('بروشور پرسیلا می‌خواهم');
  await button(page, 'ثبت درخواست').tap();
  await expect(page.getByRole('link').filter({ hasText: 'بروشور پرسیلا می‌خواهم' })).toBeVisible();
  await expect(button(page, 'باز کردن')).toBeHidden();
  expect(server.company.records.at(-1)?.body.values).toEqual({ text: 'بروشور پرسیلا می‌خواهم' });
});

test('a request goes out in the mode in which it was made, also after it was refused', async ({
  page,
  server,
}) => {
  await signIn(page, 'field');
  await page.goto('/admin/more');
  await page.getByText('رفتن به حالت مدرپ').tap();
  await expect(page.getByLabel('حالت مدرپ')).toBeVisible();
  await page.goto('/requests');
  server.fault({ path: '/records', answer: 503 });
  await button(page, 'درخواست جدید').tap();
  await page.getByLabel('شرح درخواست *').fill('بروشور می‌خواهم');
  await button(page, 'ثبت درخواست').tap();
  await expect(button(page, 'ارسال اکنون')).toBeVisible();
  server.clearFaults();
  server.fault({ path: '/records', answer: 422, body: { error: 'ناقص است.' }, times: 1 });
  await sendNow(page);
  await button(page, 'باز کردن').tap();
  const address = page.url();

  await page.goto('/rep/more');
  await page.getByText('برگشت به پنل مدیر').tap();
  await expect(page.getByLabel('حالت مدرپ')).toBeHidden();
  await page.goto(address);
  await button(page, 'ثبت درخواست').tap();
  await expect(page.getByText('«پشتیبانی» ثبت شد.')).toBeVisible();
  expect(
    server
      .arrived('/records')
      .filter(({ method }) => method === 'POST')
      .every(({ asRep }) => asRep),
  ).toBe(true);
});

test('of two managers who decide the same request, the second is told', async ({ page, browser, server }) => {
  const request = server.company.records.find(({ body, decision }) => body.type === 'sample' && !decision);
  const other = await browser.newPage();
  await signIn(page, 'manager');
  await signIn(other, 'admin');
  for (const one of [page, other]) await one.goto(`/request/${request?.id}`);
  await button(other, 'تأیید').waitFor();

  await button(page, 'رد').tap();
  await page.getByPlaceholder('علت رد (الزامی)').fill('نمونه تمام شده است.');
  await button(page, 'ثبت رد').tap();
  await expect(page.getByText('درخواست رد شد.')).toBeVisible();
  await button(other, 'تأیید').tap();
  await expect(other.getByText('این مورد پیش‌تر تصمیم‌گیری شده است.')).toBeVisible();
  await expect(button(other, 'تأیید')).toBeHidden();
  await expect(other.getByText('نمونه تمام شده است.')).toBeVisible();
  await other.close();
});

test('a rep asks for a missing customer, and the manager defines it', async ({ page, browser, server }) => {
  await signIn(page, 'rep');
  await page.goto('/record/new?type=sample');
  await page.getByRole('button', { name: /^مشتری/ }).tap();
  await dialog(page).getByRole('textbox').fill('آذرنوش کیهان');
  await button(page, 'درخواست تعریف «آذرنوش کیهان» به‌عنوان مشتری جدید').tap();
  await expect(page.getByLabel('شرح درخواست *')).toHaveValue(/^نام: آذرنوش کیهان\n/);
  await page.getByLabel('نام مشتری').fill('دکتر آذرنوش کیهان');
  await button(page, 'ثبت درخواست').tap();
  await expect(page.getByText('«درخواست تعریف مشتری» ثبت شد.')).toBeVisible();
  const request = server.company.records.at(-1);

  const manager = await browser.newPage();
  await signIn(manager, 'manager');
  await manager.goto(`/request/${request?.id}`);
  await expect(button(manager, 'رد')).toBeVisible();
  await expect(button(manager, 'تأیید')).toBeHidden();
  await button(manager, 'تعریف مشتری و تأیید درخواست').tap();
  await expect(manager.getByLabel('نام', { exact: true })).toHaveValue('آذرنوش کیهان');
  await button(manager, 'تعریف و تأیید درخواست').tap();
  await expect(manager).toHaveURL(/\/customer\/doctor\/\d+$/);
  await manager.close();
  expect(request?.decision?.ok).toBe(true);
  expect(server.company.customers.at(-1)?.reps).toEqual([request?.rep_id]);
});
