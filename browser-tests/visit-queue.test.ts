import type { Page, Route } from '@playwright/test';
import { button, comeBack, expect, signIn, test, typeSignIn } from './fixtures';
import { chooseLaunch, NOTHING_WAITS, open, pickPhoto, queued, report, save, stored } from './onVisitForm';

test.use({ permissions: ['geolocation', 'microphone', 'camera'] });

const HOUR = 3_600_000;

const present = (page: Page) => page.getByText(/حضور شما ساعت .* ثبت شد/).waitFor();

test('an app that is closed loses neither a file on its way nor a visit that is being saved, however late it is opened again', async ({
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

  // closed before anything of the visit has arrived
  server.clearFaults();
  server.fault({ path: '/records', answer: 'silent' });
  await save(page);
  await expect.poll(() => server.arrived('/records').length).toBe(1);
  await button(page, 'در حال ثبت…').waitFor();
  await page.close();
  server.clearFaults();
  const next = await context.newPage();
  await next.clock.install({ time: Date.now() + 13 * HOUR });
  await next.goto('/rep/drafts');
  await next.getByText(NOTHING_WAITS).waitFor();
  expect(stored(server, before)).toMatchObject([{ cid: 3, attachments: [{}] }]);
});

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
  await comeBack(page);
  await expect.poll(() => stored(server, before).length).toBe(2);
  await page.getByText(refusal.error, { exact: true }).waitFor();
  await button(page, 'باز کردن').tap();
  await page.getByText(`سرور این ویزیت را نپذیرفت: ${refusal.error}`).waitFor();
  await report(page).fill('گزارش اصلاح‌شده');
  await save(page);
  await expect(page).toHaveURL(/\/visit\/\d+$/);

  await expect(page.getByText('کیوان').filter({ visible: true })).toHaveCount(0);
  const visits = stored(server, before);
  expect(visits.map(({ ctype, cid }) => `${ctype}:${cid}`)).toEqual(['doctor:10', 'pharmacy:3', 'doctor:2']);
  expect(visits[0]?.attachments).toHaveLength(1);
  expect(visits.every(({ lat }) => lat)).toBe(true);
  expect(visits.at(-1)?.transcript).toBe('گزارش اصلاح‌شده');
});

test('a visit whose answer was lost is corrected on its page, or on the form once the server has refused it', async ({
  page,
  server,
}) => {
  const before = server.company.visits.length;
  const posts = (count: number) => expect.poll(() => server.arrived('/records').length).toBe(count);
  await signIn(page, 'rep');
  await open(page, 'doctor:3');
  await present(page);
  await chooseLaunch(page);
  await report(page).fill('بروشور را گرفتند.');
  // the server stores it, and a gateway answers
  await page.route('**/records', async (route) => {
    await route.fetch();
    await route.fulfill({ status: 504, body: '<html>' });
  });
  await save(page);
  await page.getByText(queued).waitFor();
  await posts(2);
  server.retireType('launch');
  await button(page, 'ویرایش').tap();
  await page.getByText(/^این ویزیت یک بار فرستاده شده و پاسخ سرور نرسیده است/).waitFor();
  await page.unroute('**/records');
  await button(page, 'ویرایش').tap();
  await expect(page).toHaveURL(/\/visit\/\d+$/);
  expect(stored(server, before)).toMatchObject([{ cid: 3, type_code: 'launch' }]);

  await open(page, 'doctor:2');
  await present(page);
  await report(page).fill('برای پزشک دیگری بود.');
  server.fault({ path: '/records', answer: 504 });
  await save(page);
  await page.getByText(queued).waitFor();
  await posts(6);
  server.clearFaults();
  const refusal = { error: 'این پزشک از فهرست شما برداشته شده است.' };
  server.fault({ path: '/records', answer: 422, body: refusal, times: 1 });
  await button(page, 'ویرایش').tap();
  await page.getByText(`سرور این ویزیت را نپذیرفت: ${refusal.error}`).waitFor();
  await button(page, /^مشتری: دکتر مهتاب رفیعی/).tap();
  const finder = page.getByRole('dialog');
  await finder.getByPlaceholder(/^نام پزشک/).fill('راد');
  await button(page, /^دکتر کیوان راد/).tap();
  await report(page).fill('برای کیوان راد.');
  await save(page);
  await expect(page).toHaveURL(/\/visit\/\d+$/);
  expect(stored(server, before).slice(1)).toMatchObject([{ cid: 10, transcript: 'برای کیوان راد.' }]);
});

test('on a line of 3 kB a second the rep goes on after 20 s, and both visits arrive', async ({
  page,
  server,
}) => {
  const before = server.company.visits.length;
  await page.clock.install();
  await signIn(page, 'rep');
  const parts: Route[] = [];
  let isCarried = false;
  await page.route(/\/uploads\/parts\/\w+\/\d+$/, (route) => {
    parts.push(route);
    if (isCarried) return route.continue();
  });
  await open(page, 'doctor:3');
  await present(page);
  await button(page, 'پیوست').tap();
  const chooser = page.waitForEvent('filechooser');
  await button(page, 'فایل صوتی').tap();
  await (await chooser).setFiles({
    name: 'گفتگو.m4a',
    mimeType: 'audio/mp4',
    buffer: Buffer.alloc(1_000_000),
  });
  await expect.poll(() => parts.length).toBe(1);
  // the server answers quickly, only the file takes its time: the clock would run past an answer on its way
  const sign = page.waitForResponse(/\/app-version$/);
  await save(page);
  await (await sign).finished();
  await button(page, 'در حال ثبت…').waitFor();
  await page.clock.runFor(20_000);
  await page.getByText(/^ویزیت روی گوشی ثبت شد؛ اینترنت کند است/).waitFor();

  await button(page, /دکتر مهتاب رفیعی/).tap();
  await present(page);
  await report(page).fill('ویزیت بعدی');
  await save(page);
  await expect(page).toHaveURL(/\/visit\/\d+$/);
  // such a line needs more than a minute for a part: too long at first, and then allowed
  await page.clock.runFor(30_000);
  await expect.poll(() => parts.length).toBe(2);
  await page.clock.runFor(60_000);
  isCarried = true;
  await parts[1]?.continue();
  await expect.poll(() => stored(server, before).length).toBe(2);
  expect(stored(server, before)).toMatchObject([
    { cid: 2, transcript: 'ویزیت بعدی' },
    { cid: 3, attachments: [{}] },
  ]);
  expect(parts).toHaveLength(5);
});

/** The server can't be reached, though the phone's network says nothing. */
const away = { path: '/app-version', answer: 504 };

/** Records a visit by phone: no position is needed. */
async function call(page: Page, text: string) {
  await button(page, 'تلفنی').tap();
  await report(page).fill(text);
  await save(page);
}

test('a waiting visit that is only looked at goes out by itself; a changed one is asked about at sign-out', async ({
  page,
  server,
}) => {
  const before = server.company.visits.length;
  // recorded while the clock is a month ahead
  await page.clock.install({ time: Date.now() + 30 * 24 * HOUR });
  await signIn(page, 'rep');
  await open(page, 'doctor:3');
  server.fault(away);
  await call(page, 'تلفنی صحبت شد.');
  await page.getByText(queued).waitFor();
  await page.clock.setSystemTime(Date.now());
  await button(page, 'ویرایش').tap();
  await expect(report(page)).toHaveValue('تلفنی صحبت شد.');
  server.clearFaults();
  await page.getByRole('tab', { name: 'مشتریان' }).tap();
  await page.getByText(/^ویزیت در صف فرستاده شد/).waitFor();
  expect(stored(server, before)).toMatchObject([{ cid: 3, recorded_at: null }]);

  await open(page, 'doctor:5');
  server.fault(away);
  await call(page, 'یک');
  await page.getByText(queued).waitFor();
  await button(page, 'ویرایش').tap();
  await report(page).fill('دو');
  server.clearFaults();
  await page.getByRole('tab', { name: 'مشتریان' }).tap();
  await page.getByRole('tab', { name: 'بیشتر' }).tap();
  await button(page, 'خروج از حساب').tap();
  await page.getByText(/^۱ مورد ثبت‌شده هنوز به سرور نرسیده است/).waitFor();
  expect(stored(server, before)).toHaveLength(1);
});

test('a full phone keeps a visit that can’t be sent on its form, and a deleted one in the list', async ({
  page,
  server,
}) => {
  await signIn(page, 'rep');
  server.fault(away);
  await open(page, 'doctor:3');
  await call(page, 'یک');
  await page.getByText(queued).waitFor();
  await button(page, /دکتر مهتاب رفیعی/).tap();
  await page.evaluate(() => {
    FileSystemFileHandle.prototype.createWritable = async () => {
      throw new DOMException('full', 'QuotaExceededError');
    };
  });
  await call(page, 'دو');
  await page.getByText(/^ویزیت روی گوشی ذخیره نشد/).waitFor();
  await expect(report(page)).toHaveValue('دو');
  await button(page, /صف ارسال \(۱\)/).tap();
  await button(page, 'حذف').last().tap();
  await page.getByRole('dialog').getByRole('button', { name: 'حذف' }).tap();
  await page.getByText(/^حذف روی گوشی ذخیره نشد/).waitFor();
  await expect(button(page, 'ارسال اکنون')).toBeVisible();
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
  await page.getByText(NOTHING_WAITS).waitFor();
  expect(stored(server, before)).toEqual([]);

  server.revoke('rep2');
  await page.reload();
  await typeSignIn(page, 'rep');
  await expect.poll(() => stored(server, before).length).toBe(1);
  expect(stored(server, before)).toMatchObject([{ cid: 3, transcript: 'گزارش رپ یک' }]);
});
