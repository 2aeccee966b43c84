import type { Locator, Page } from '@playwright/test';
import { isoDay } from '@/core/format';
import type { DevServer } from '../dev-server/server';
import { button, comeBack, expect, onPhone, PASSWORD, putAway, signIn, test, typeSignIn } from './fixtures';
import { PIXEL } from './onVisitForm';

test.use({ permissions: ['geolocation', 'microphone', 'camera'] });

const open = (page: Page, type: string, query = '') => page.goto(`/record/new?type=${type}${query}`);
const group = (page: Page, name: string) => page.getByRole('group', { name });

async function choose(page: Page, field: string, option: string | RegExp) {
  await button(page, RegExp(`^${field}`)).tap();
  await button(page.getByRole('dialog'), option).tap();
}

async function pickCustomer(page: Page, within: Page | Locator, field: string | RegExp, name: string) {
  await button(within, field).tap();
  const finder = page.getByRole('dialog');
  await finder.getByPlaceholder(/نام پزشک|افزودن مشتری/).fill(name);
  await button(finder, RegExp(name)).first().tap();
}

const photo = (name: string) => ({ name, mimeType: 'image/png', buffer: PIXEL });

async function addFile(page: Page, field: string, source: string, ...names: string[]) {
  const chooser = page.waitForEvent('filechooser');
  await button(group(page, field), source).tap();
  await (await chooser).setFiles(names.map(photo));
}

test('a rep reports an event with every kind of field, and corrects what the server refuses', async ({
  page,
  server,
}) => {
  await signIn(page, 'rep');
  await open(page, 'congress');
  const send = button(page, 'ثبت انجام‌شده');
  await expect(page.getByText('«نام همایش» را پر کنید.')).toBeVisible();
  await expect(send).toBeDisabled();

  await page.getByLabel('نام همایش *').fill('همایش قلب');
  await page.getByLabel('روز پایان همایش').fill('۱۴۰۵/۰۷/۰۳');
  await choose(page, 'ساعت افتتاح', '۰۸:۳۰');
  await choose(page, 'شهر', 'شیراز');
  await page.getByLabel('هزینه غرفه (تومان)').fill('2500000');
  await expect(page.getByLabel('هزینه غرفه (تومان)')).toHaveValue('۲٬۵۰۰٬۰۰۰');
  await choose(page, 'همکار همراه', /امیرحسین قاسمی/);
  await button(group(page, 'سخنران داشتیم'), 'بله').tap();
  await pickCustomer(page, page, /^سخنران/, 'رفیعی');
  await button(group(page, 'حال‌وهوای جلسه'), 'بی‌میل').tap();
  await page.getByLabel('چرا بی‌میل بودند؟ *').fill('دیر رسیدند');
  await page.getByLabel('شمار بازدیدکنندگان').fill('۳۴۰');
  await button(group(page, 'محصول اصلی'), /پرسیلا/).tap();
  await button(group(page, 'محصولات دیگر'), /لیپیناب/).tap();
  await page.getByLabel('یا یک نام').fill('سارا  محبی');
  await button(group(page, 'پزشکانی که آمدند'), 'افزودن').tap();

  await addFile(page, 'عکس غرفه', 'انتخاب عکس', 'غرفه.png');
  await expect(page.getByLabel('غرفه.png')).toBeVisible();
  await addFile(page, 'برنامه همایش', 'انتخاب فایل', 'برنامه.png');
  await expect(page.getByLabel('برنامه.png')).toBeVisible();

  await button(group(page, 'گزارش شما'), 'ضبط پیام صوتی').tap();
  await expect(page.getByText('ضبط ادامه دارد؛ «پایان ضبط» را بزنید.')).toBeVisible();
  await expect(page.getByText('● در حال ضبط ۰:۰۱')).toBeVisible();
  await expect(send).toBeDisabled();
  await button(page, 'پایان ضبط').tap();
  await expect(button(page, 'پخش')).toBeEnabled();

  server.fault({
    path: '/records',
    answer: 422,
    body: { error: 'نام همایش تکراری است.', code: 'field', field: 'f2' },
    times: 1,
  });
  await send.tap();
  await expect(page.getByText('نام همایش تکراری است.')).toHaveCount(2);
  await page.getByLabel('نام همایش *').fill('همایش قلب شیراز');
  await expect(page.getByText('نام همایش تکراری است.')).toBeHidden();
  await send.tap();
  await expect(page.getByText('«غرفه همایش» ثبت شد.')).toBeVisible();

  const { files, records, people } = server.company;
  const idOf = (start: string) => [...files].findLast(([, file]) => file?.about.name.startsWith(start))?.[0];
  expect(records.at(-1)?.body.values).toEqual({
    f2: 'همایش قلب شیراز',
    f3: '2026-09-25',
    f4: '08:30',
    f5: 'shiraz',
    f6: 25_000_000,
    f7: people.find(({ username }) => username === 'rep2')?.id,
    f8: true,
    f9: { ctype: 'doctor', cid: 2 },
    f10: ['cold'],
    f11: 'دیر رسیدند',
    f12: 340,
    f13: 'پرسیلا',
    f14: ['لیپیناب'],
    f15: [{ name: 'سارا محبی' }],
    f16: [idOf('غرفه')],
    f17: [idOf('برنامه')],
    f18: [idOf('voice')],
  });
});

/** Opens the report of a congress, and fills in what it must hold. */
async function report(page: Page, name: string) {
  await open(page, 'congress');
  await page.getByLabel('نام همایش *').fill(name);
  await button(group(page, 'سخنران داشتیم'), 'خیر').tap();
  await button(group(page, 'محصول اصلی'), /پرسیلا/).tap();
}

test('a slow upload holds the button back, a failed one is sent again, and a lost answer loses neither', async ({
  page,
  server,
}) => {
  await signIn(page, 'rep');
  await report(page, 'همایش قلب');
  const send = button(page, 'ثبت انجام‌شده');
  await expect(send).toBeEnabled();

  server.fault({ path: '/uploads', delay: 1500, times: 1 });
  server.fault({
    path: '/uploads',
    about: 'second',
    method: 'POST',
    answer: 413,
    body: { error: 'بزرگ است.' },
    times: 1,
  });
  await addFile(page, 'عکس غرفه', 'انتخاب عکس', 'first.png', 'second.png');
  await expect(page.getByText('بارگذاری پیوست‌ها هنوز تمام نشده است؛ چند لحظه صبر کنید.')).toBeVisible();
  await expect(send).toBeDisabled();
  await expect(page.getByText(/second.png: بزرگ است/)).toBeVisible();
  await expect(page.getByText('فایلی فرستاده نشده است؛ «دوباره» را بزنید یا آن را حذف کنید.')).toBeVisible();
  await expect(send).toBeDisabled();
  await button(page, 'دوباره').tap();
  await expect(page.getByLabel('second.png')).toBeVisible();
  // stored, but the answer is lost: it goes out again by itself
  server.fault({ path: '/records', answer: 'lost', times: 1 });
  await send.tap();
  await expect(page.getByText(queued)).toBeVisible();
  await comeBack(page);
  await expect(page.getByText(/«غرفه همایش» پیش‌تر ثبت شده بود/)).toBeVisible();
  expect(server.company.records.at(-1)?.body.values.f16).toHaveLength(2);
});

test('an event that is over can still name the place that it needs', async ({ page, server }) => {
  await signIn(page, 'rep');
  await open(page, 'symposium');
  await button(page, 'دیروز').tap();
  await choose(page, 'ساعت شروع', '۱۶:۰۰');
  await page.getByLabel('عنوان *').fill('نشست لیپید');
  await page.getByLabel('هزینه پذیرایی (تومان) *').fill('۱۲۰۰۰۰۰');
  await expect(page.getByText('مکان برگزاری را انتخاب کنید.')).toBeVisible();
  await pickCustomer(page, page, /^مکان برگزاری/, 'رفیعی');
  await button(page, 'ارسال برای تأیید مدیر').tap();
  await expect(page.getByText('«نشست علمی» ثبت شد.')).toBeVisible();
  expect(server.company.records.at(-1)?.body).toMatchObject({
    time: '16:00',
    place: { customer: 'doctor:2' },
  });
});

const queued = 'بدون اینترنت؛ در صف ارسال ماند و با برگشتن اینترنت فرستاده می‌شود.';

/** Plans a piece of office work. */
async function plan(page: Page, title: string, answer: string) {
  await open(page, 'office');
  await page.getByLabel('عنوان *').fill(title);
  await button(page, 'ثبت در برنامه').tap();
  await expect(page.getByText(answer)).toBeVisible();
}

/** Of what came since the test began. */
const titles = ({ company }: DevServer) =>
  company.records.filter(({ created_at }) => created_at >= isoDay()).map(({ body }) => body.title);

const afterComingBack = (page: Page, read: () => unknown) =>
  expect.poll(async () => {
    await comeBack(page);
    return read();
  });

test('a record made offline waits for its own account, and is stored once', async ({ page, server }) => {
  await signIn(page, 'rep');
  // the first answer is lost after the record was stored
  server.fault({ path: '/records', answer: 'lost', times: 1 });
  server.fault({ path: '/records', answer: 'cut' });
  await plan(page, 'گزارش هفته', queued);
  expect(titles(server)).toEqual(['گزارش هفته']);

  server.revoke('rep');
  server.clearFaults();
  await typeSignIn(page, 'rep2');
  await plan(page, 'کار رپ دو', '«کار دفتری» ثبت شد.');
  await comeBack(page);
  expect(server.arrived('/records').filter(({ username }) => username === 'rep2')).toHaveLength(1);

  server.revoke('rep2');
  await typeSignIn(page, 'rep');
  await expect(page.getByText('«کار دفتری» پیش‌تر ثبت شده بود.')).toBeVisible();
  expect(titles(server)).toEqual(['گزارش هفته', 'کار رپ دو']);
});

test('a form that the phone ended with the app is opened again from the list, with its photo', async ({
  page,
  server,
}) => {
  await signIn(page, 'rep');
  await report(page, 'همایش ریه');
  server.fault({ path: '/uploads', answer: 'silent' });
  await addFile(page, 'عکس غرفه', 'انتخاب عکس', 'first.png');
  await expect.poll(() => server.arrived('/uploads').length).toBeGreaterThan(0);
  // put away twice: the second time the app never comes back
  await comeBack(page);
  await putAway(page);
  await expect.poll(() => onPhone(page, 'records-outbox-v1')).toContain('"files":[{');
  server.clearFaults();
  await page.goto('/activities');
  await page.getByText(/^فرستاده نشد: این فرم پیش از ثبت بسته شد/).waitFor();
  await button(page, 'باز کردن').tap();
  await expect(page.getByLabel('نام همایش *')).toHaveValue('همایش ریه');
  await expect(page.getByLabel('first.png')).toBeVisible();
  await button(page, 'ثبت انجام‌شده').tap();
  await expect(page.getByText('«غرفه همایش» ثبت شد.')).toBeVisible();
  await expect(button(page, 'باز کردن')).toBeHidden();
  expect(server.company.records.at(-1)?.body.values).toMatchObject({ f16: [expect.any(Number)] });
});

test('a form that its user can’t see any more waits on the phone, whatever ends it', async ({
  page,
  server,
}) => {
  await signIn(page, 'rep');
  await report(page, 'همایش ریه');
  // refused while the app is away, where the phone then ends it
  const refusal = { error: 'نام تکراری است.', code: 'field', field: 'f2' };
  server.fault({ path: '/records', method: 'POST', answer: 422, body: refusal, delay: 700, times: 1 });
  await button(page, 'ثبت انجام‌شده').tap();
  await expect.poll(() => server.arrived('/records').length).toBe(1);
  await putAway(page);
  await expect.poll(() => onPhone(page, 'records-outbox-v1')).toContain('"refused"');
  await page.goto('/activities');
  await page.getByText('فرستاده نشد: نام تکراری است.').waitFor();
  await button(page, 'باز کردن').tap();
  await page.getByLabel('نام همایش *').fill('همایش ریه شیراز');

  // the server ends the session
  server.revoke('rep');
  await button(page, /^همکار همراه/).tap();
  await page.getByLabel('نام کاربری').fill('rep');
  await page.getByLabel('رمز عبور').fill(PASSWORD);
  await button(page, 'ورود').tap();
  await page.getByRole('tab', { name: 'بیشتر' }).tap();
  await page.getByRole('link', { name: /^رویداد/ }).tap();
  await button(page, 'باز کردن').tap();
  await expect(page.getByLabel('نام همایش *')).toHaveValue('همایش ریه شیراز');
  await button(page, 'ثبت انجام‌شده').tap();
  await expect(page.getByText('«غرفه همایش» ثبت شد.')).toBeVisible();
  expect(server.company.records.at(-1)?.body.values).toMatchObject({ f2: 'همایش ریه شیراز' });
});

test('a record made in rep mode goes out in rep mode', async ({ page, server }) => {
  await signIn(page, 'field');
  await page.goto('/admin/more');
  await page.getByText('رفتن به حالت مدرپ').tap();
  await expect(page.getByLabel('حالت مدرپ')).toBeVisible();
  server.fault({ path: '/records', answer: 503 });
  await plan(page, 'گزارش هفته', queued);
  await page.goto('/rep/more');
  await page.getByText('برگشت به پنل مدیر').tap();
  await expect(page.getByLabel('حالت مدرپ')).toBeHidden();
  server.clearFaults();
  await afterComingBack(page, () => titles(server)).toEqual(['گزارش هفته']);
  expect(server.arrived('/records').every(({ asRep }) => asRep)).toBe(true);
});

test('a record that the server fails at lets the next one through', async ({ page, server }) => {
  await signIn(page, 'rep');
  server.fault({ path: '/records', answer: 503 });
  await plan(page, 'یک', queued);
  await plan(page, 'دو', queued);
  server.clearFaults();
  server.fault({ path: '/records', about: 'یک', answer: 500 });
  await afterComingBack(page, () => titles(server)).toEqual(['دو']);
});

test('after a refusal of its type a form offers the newest lists', async ({ page, server }) => {
  await signIn(page, 'rep');
  await open(page, 'training');
  await page.getByLabel('موضوع دوره *').fill('دوره قلب');
  const { definitions } = server.company;
  definitions.lists.training_kinds?.push({ key: 'new', label: 'هوش مصنوعی', active: true, tags: [] });
  definitions.version += 1;
  const refusal = { error: 'این نوع دیگر ثبت نمی‌شود.', code: 'retired' };
  server.fault({ path: '/records', answer: 409, body: refusal, times: 1 });
  await button(page, 'ثبت در برنامه').tap();
  await expect(page.getByText(refusal.error)).toBeVisible();
  await choose(page, 'زمینه', 'هوش مصنوعی');
  await button(page, 'ثبت در برنامه').tap();
  await expect(page.getByText('«دوره آموزشی» ثبت شد.')).toBeVisible();
  expect(server.company.records.at(-1)?.body.kind).toBe('new');
});
