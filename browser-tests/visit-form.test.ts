import type { Page } from '@playwright/test';
import type { DevServer } from '../dev-server/server';
import { expect, signIn, test, typeSignIn } from './fixtures';

test.use({ permissions: ['geolocation', 'microphone', 'camera'] });

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: typeof name === 'string' });
const report = (page: Page) => page.getByLabel('متن گزارش');
const save = (page: Page) => button(page, 'ثبت ویزیت').tap();

/** Opens the form for a customer, as other screens do. */
async function open(page: Page, customer: string, query = '') {
  await page.goto(`/rep/new?customer=${customer}${query}`);
  await report(page).waitFor();
}

/** The visits that were stored since the morning, the oldest first. */
const stored = ({ company }: DevServer, since: number) => company.visits.slice(since);

async function pickPhoto(page: Page, name: string) {
  await button(page, 'پیوست').tap();
  const chooser = page.waitForEvent('filechooser');
  await button(page, 'عکس').tap();
  await (await chooser).setFiles({
    name,
    mimeType: 'image/png',
    buffer: Buffer.from(
      'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
      'base64',
    ),
  });
}

test('a rep speaks, photographs and writes a report, corrects what the AI read, and saves it', async ({
  page,
  server,
}) => {
  const before = server.company.visits.length;
  await signIn(page, 'rep');
  await page.goto('/customer/doctor/3');
  await button(page, 'ثبت ویزیت').tap();
  await page.getByText(/حضور شما ساعت .* ثبت شد/).waitFor();

  await button(page, 'ضبط پیام صوتی').tap();
  await page.getByText('● در حال ضبط ۰:۰۱').waitFor();
  await expect(button(page, 'ویزیت جدید')).toBeDisabled();
  await button(page, 'پایان ضبط').tap();
  await button(page, 'پخش').waitFor();
  await page.getByText(/^تحلیل انجام شد/).waitFor();
  await expect(page.getByPlaceholder(/^متن این پیام/)).toHaveValue(/راضی بود/);

  await button(page, /^خلاصه/).tap();
  await page.getByLabel('خلاصه').fill('از هفته آینده شروع می‌کند.');
  await pickPhoto(page, 'بروشور.png');
  await page.getByLabel('بروشور.png').waitFor();
  // the photo is read as it is, without the text that follows
  await expect.poll(() => server.arrived('/extract').length).toBe(2);
  await report(page).fill('دوباره درباره لیپیناب صحبت شد.');
  await button(page, 'تحلیل گزارش').tap();
  await page.getByText(/پیشنهاد تازه هوش مصنوعی: پزشک پس از توضیح دوم/).waitFor();
  await save(page);
  await expect(page).toHaveURL(/\/visit\/\d+$/);

  const visits = stored(server, before);
  expect(visits).toMatchObject([
    { ctype: 'doctor', cid: 3, vtype: 'in_person', summary: 'از هفته آینده شروع می‌کند.', review: null },
  ]);
  expect(visits[0]?.attachments).toHaveLength(2);
  expect(visits[0]?.fix_at).not.toBeNull();
});

test('a visit far from the place is saved once the rep has said why', async ({ page, server }) => {
  const before = server.company.visits.length;
  await page.context().setGeolocation({ latitude: 35.7, longitude: 51.4, accuracy: 15 });
  await signIn(page, 'rep');
  await open(page, 'doctor:3');
  await page.getByText(/بیش از ۳۰۰ متر/).waitFor();
  await report(page).fill('در بیمارستان دیدمشان.');
  await save(page);
  const question = page.getByRole('dialog');
  await question.getByText('علت فاصله').waitFor();
  await page.keyboard.press('Escape');
  await expect(question).toBeHidden();
  await expect(report(page)).toHaveValue('در بیمارستان دیدمشان.');
  expect(stored(server, before)).toEqual([]);

  await save(page);
  await question.getByPlaceholder('علت').fill('در بیمارستان بودند');
  await button(page, 'ثبت').tap();
  await expect(page).toHaveURL(/\/visit\/\d+$/);
  expect(stored(server, before)).toMatchObject([{ review: 'pending', reason: 'در بیمارستان بودند' }]);
});

test('visits of every kind arrive as they were made', async ({ page, server }) => {
  const before = server.company.visits.length;
  await signIn(page, 'rep');
  const saved = async (title = 'ثبت ویزیت') => {
    await button(page, title).tap();
    await expect(page).toHaveURL(/\/visit\/\d+$/);
  };
  // the plan has the manager coming along
  await open(page, 'doctor:1');
  await page.getByText(/دابل با بهرام صادقی/).waitFor();
  await report(page).fill('با مدیر رفتیم.');
  await saved();

  await open(page, 'doctor:2');
  await report(page).fill('منشی گفت به سفر رفته‌اند.');
  await button(page, /پزشک حضور نداشت/).tap();
  await button(page, 'بله، بدون گزارش').tap();
  await saved('ثبت عدم حضور');

  await open(page, 'doctor:5');
  await button(page, 'تلفنی').tap();
  await report(page).fill('تلفنی صحبت شد.');
  await saved();

  await open(page, 'pharmacy:2');
  await report(page).fill('موجودی کم بود.');
  await saved();

  const manager = Number(server.company.people.find(({ username }) => username === 'manager')?.id);
  expect(stored(server, before)).toMatchObject([
    { cid: 1, type_code: 'double', double_with: manager, transcript: 'با مدیر رفتیم.' },
    { cid: 2, absent: true, transcript: '' },
    { cid: 5, vtype: 'phone', lat: null },
    { ctype: 'pharmacy', cid: 2, vtype: 'in_person' },
  ]);
});

test('an app that is closed loses neither a file on its way nor a visit that is being saved, and doubles none', async ({
  page,
  context,
  server,
}) => {
  const before = server.company.visits.length;
  await signIn(page, 'rep');
  await open(page, 'doctor:3');
  await report(page).fill('عکس قفسه');
  server.fault({ path: '/uploads', delay: 60_000 });
  await pickPhoto(page, 'قفسه.png');
  await page.getByText(/^در حال بارگذاری قفسه.png/).waitFor();
  await expect(button(page, 'ثبت ویزیت')).toBeEnabled();
  await expect.poll(() => server.arrived('/uploads').length).toBeGreaterThan(0);
  await page.reload();
  await page.getByText('قفسه.png: روی گوشی؛ با ویزیت فرستاده می‌شود').waitFor();
  await expect(report(page)).toHaveValue('عکس قفسه');

  // the server stores the visit, and nobody hears of it
  server.clearFaults();
  server.fault({ path: '/records', delay: 2000, times: 1 });
  await save(page);
  await expect.poll(() => server.arrived('/records').length).toBe(1);
  await page.close();
  await expect.poll(() => stored(server, before).length).toBe(1);
  const next = await context.newPage();
  await next.goto('/rep/drafts');
  // it goes out again by itself, and the server knows it
  await expect.poll(() => server.arrived('/records').length).toBe(2);
  await next.getByText('ویزیت نیمه‌کاره یا ارسال‌نشده‌ای روی این گوشی نیست.').waitFor();
  expect(stored(server, before)).toMatchObject([{ cid: 3, attachments: [{}] }]);
});

test('a refused photo stops the save, and a type that was retired meanwhile gives way to the usual one', async ({
  page,
  server,
}) => {
  const before = server.company.visits.length;
  await signIn(page, 'rep');
  await open(page, 'doctor:3');
  await button(page, 'ویزیت معرفی محصول').tap();
  await page
    .getByRole('group', { name: /بروشور داده شد/ })
    .getByRole('button', { name: 'بله' })
    .tap();
  await report(page).fill('بروشور را گرفتند.');
  server.fault({ path: '/uploads', answer: 413, body: { error: 'این فایل بزرگ‌تر از اندازه است.' } });
  await pickPhoto(page, 'استند.png');
  await page
    .getByText(/این فایل بزرگ‌تر از اندازه است/)
    .first()
    .waitFor();
  await save(page);
  await page.getByText(/^فایل «استند.png» فرستاده نشده است/).waitFor();
  expect([server.arrived('/uploads').length, server.arrived('/records').length]).toEqual([1, 0]);

  server.clearFaults();
  await button(page, /دوباره/).tap();
  await page.getByText(/این فایل بزرگ‌تر از اندازه است/).waitFor({ state: 'hidden' });
  server.retireType('launch');
  await save(page);
  await expect(button(page, 'ویزیت معرفی محصول')).toBeHidden();
  await save(page);
  await expect(page).toHaveURL(/\/visit\/\d+$/);
  expect(stored(server, before)).toMatchObject([{ cid: 3, type_code: 'visit', attachments: [{}] }]);
});

test('an opening from another screen never destroys the visit on the form', async ({ page, server }) => {
  await signIn(page, 'rep');
  await open(page, 'doctor:3');
  await report(page).fill('صبر'); // the AI takes a minute
  await button(page, 'تحلیل گزارش').tap();
  const visit = async (name: string) => {
    await page.getByRole('tab', { name: 'مشتریان' }).tap();
    await page.getByRole('link').filter({ hasText: name }).getByRole('button', { name: 'ویزیت' }).tap();
  };
  await visit('مهتاب رفیعی');
  await page.getByText(/^ویزیت «دکتر پیمان آذرنیا» هنوز ثبت نشده است/).waitFor();
  await button(page, 'ادامه همین ویزیت').tap();
  await expect(report(page)).toHaveValue('صبر');
  await visit('مهتاب رفیعی');
  await button(page, 'رها کردن و ویزیت تازه').tap();
  await button(page, /^مشتری: دکتر مهتاب رفیعی/).waitFor();
  await expect(report(page)).toHaveValue('');

  // the next report needn't wait for the one that was given up
  await report(page).fill('قرار شد مقاله بفرستم.');
  await button(page, 'تحلیل گزارش').tap();
  await page.getByText(/^تحلیل انجام شد/).waitFor();
  await button(page, 'ویزیت جدید').tap();
  await button(page, /داروخانه ونک/).tap();
  await expect(report(page)).toHaveValue('');
  await button(page, 'پیش‌نویس‌ها (۱)').tap();
  await button(page, 'ادامه').last().tap();
  await expect(report(page)).toHaveValue('قرار شد مقاله بفرستم.');
  expect(server.arrived('/extract')).toHaveLength(2);
});

const queued = /^اینترنت در دسترس نیست؛ ویزیت در «صف ارسال» ماند/;

test('of three visits made offline the refused one is corrected, and none is lost or doubled', async ({
  page,
  server,
}) => {
  const before = server.company.visits.length;
  await signIn(page, 'rep');
  await page.goto('/');
  await page.getByRole('tab', { name: 'ثبت ویزیت' }).tap();
  // the phone makes itself ready for the day
  await expect.poll(() => server.arrived('/visit-form').length).toBeGreaterThan(4);
  await expect.poll(() => server.arrived('/rep/offline').length).toBe(1);
  await button(page, /دکتر کیوان راد/).waitFor();
  await page.context().setOffline(true);
  const queue = async (text: string) => {
    await page.getByText(/حضور شما ساعت .* ثبت شد/).waitFor();
    await report(page).fill(text);
    await save(page);
    await page.getByText(queued).waitFor();
  };
  await button(page, /دکتر کیوان راد/).tap();
  await button(page, 'ضبط پیام صوتی').tap();
  await page.getByText('● در حال ضبط ۰:۰۱').waitFor();
  await button(page, 'پایان ضبط').tap();
  await page.getByText('روی گوشی؛ با ویزیت فرستاده می‌شود').waitFor();
  await queue('گزارش کیوان');
  await button(page, /دکتر مهتاب رفیعی/).tap();
  await queue('گزارش مهتاب');
  // nothing is known of this one but the name
  await button(page, /^مشتری: نام پزشک/).tap();
  await page
    .getByRole('dialog')
    .getByPlaceholder(/^نام پزشک/)
    .fill('رازی');
  await button(page, /^آزمایشگاه رازی .*مشتری شما/).tap();
  await page.getByText(/^بدون اینترنت: اطلاعات این مشتری روی گوشی نیست/).waitFor();
  await queue('گزارش رازی');

  const refusal = { error: 'این پزشک از فهرست شما برداشته شده است.' };
  server.fault({ path: '/records', about: 'مهتاب', answer: 422, body: refusal, times: 1 });
  // the first answer is lost after the visit was stored
  server.fault({ path: '/records', about: 'کیوان', answer: 'lost', times: 1 });
  await page.context().setOffline(false);
  await expect.poll(() => stored(server, before).length).toBe(2);
  await page.getByText(refusal.error, { exact: true }).waitFor();
  await button(page, 'باز کردن').tap();
  await page.getByText(`سرور این ویزیت را نپذیرفت: ${refusal.error}`).waitFor();
  await report(page).fill('گزارش اصلاح‌شده');
  await save(page);
  await expect(page).toHaveURL(/\/visit\/\d+$/);

  await expect(page.getByText('کیوان')).toBeHidden();
  const visits = stored(server, before);
  expect(visits.map(({ ctype, cid }) => `${ctype}:${cid}`)).toEqual(['doctor:10', 'pharmacy:3', 'doctor:2']);
  expect(visits[0]?.attachments).toHaveLength(1);
  expect(visits.every(({ lat }) => lat)).toBe(true);
  expect(visits.at(-1)?.transcript).toBe('گزارش اصلاح‌شده');
});

test('a visit whose answer is lost can’t be changed until the server speaks, and is stored though its type was retired', async ({
  page,
  server,
}) => {
  const before = server.company.visits.length;
  await signIn(page, 'rep');
  await open(page, 'doctor:3');
  await page.getByText(/حضور شما ساعت .* ثبت شد/).waitFor();
  await button(page, 'ویزیت معرفی محصول').tap();
  await page
    .getByRole('group', { name: /بروشور داده شد/ })
    .getByRole('button', { name: 'بله' })
    .tap();
  await report(page).fill('بروشور را گرفتند.');
  server.fault({ path: '/records', answer: 'lost', times: 1 });
  server.fault({ path: '/records', answer: 'cut' });
  await save(page);
  await page.getByText(queued).waitFor();
  server.retireType('launch');
  await button(page, 'ویرایش').tap();
  await page.getByText(/^این ویزیت یک بار فرستاده شده و پاسخ سرور نرسیده است/).waitFor();

  server.clearFaults();
  await page.goto('/rep/drafts');
  await page.getByText('ویزیت نیمه‌کاره یا ارسال‌نشده‌ای روی این گوشی نیست.').waitFor();
  expect(stored(server, before)).toMatchObject([{ cid: 3, type_code: 'launch' }]);
});

test('a visit that is saved after the session has ended waits for its own account', async ({
  page,
  server,
}) => {
  const before = server.company.visits.length;
  await signIn(page, 'rep');
  await open(page, 'doctor:3');
  await report(page).fill('گزارش رپ یک');
  server.fault({ path: '/records', delay: 1000, times: 1 });
  await save(page);
  await expect.poll(() => server.arrived('/records').length).toBe(1);
  server.revoke('rep');
  await page.getByText(/^نشست شما/).waitFor();
  await typeSignIn(page, 'rep2');
  await page.goto('/rep/drafts');
  await page.getByText('ویزیت نیمه‌کاره یا ارسال‌نشده‌ای روی این گوشی نیست.').waitFor();
  expect(stored(server, before)).toEqual([]);

  server.revoke('rep2');
  await page.reload();
  await typeSignIn(page, 'rep');
  await expect.poll(() => stored(server, before).length).toBe(1);
  expect(stored(server, before)).toMatchObject([{ cid: 3, transcript: 'گزارش رپ یک' }]);
});
