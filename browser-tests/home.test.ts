import type { Locator, Page } from '@playwright/test';
import { addDays, isoDay, jdate } from '@/core/format';
import { button, comeBack, expect, onPhone, personBy, sheet, signIn, test } from './fixtures';
import { queued, report, save } from './onVisitForm';

test.use({ permissions: ['geolocation', 'microphone'] });

const first = (page: Page, doctor: string) =>
  expect(page.getByRole('link', { name: doctor, exact: true }).first()).toBeVisible();

async function openHome(page: Page, username = 'rep') {
  await signIn(page, username);
  await page.goto('/rep');
  await expect(page.getByText('ویزیت بعدی')).toBeVisible();
}

test('a visit that waits on the phone makes way for the next one, which begins with its report', async ({
  page,
  server,
}) => {
  await openHome(page);
  await first(page, 'دکتر شهرام نيك‌پور');
  // the phone makes itself ready for the day
  await expect.poll(() => server.arrived('/visit-form').length).toBeGreaterThan(4);
  await expect.poll(() => server.arrived('/rep/offline').length).toBe(1);
  await button(page, 'شروع ویزیت').tap();
  await page.getByText(/حضور شما ساعت .* ثبت شد/).waitFor();
  await page.context().setOffline(true);
  await report(page).fill('نمونه دادم.');
  await save(page);
  await page.getByText(queued).waitFor();
  await expect(button(page, /دکتر شهرام نيك‌پور/)).toHaveCount(0);
  await page.getByRole('tab', { name: 'امروز', exact: true }).tap();
  await first(page, 'داروخانه ونک');
  const waits = page.getByRole('link', { name: /دکتر شهرام نيك‌پور .*در صف ارسال$/ });
  await expect(waits).toBeVisible();

  server.fault({ path: '/rep/home', answer: 'cut' });
  await page.context().setOffline(false);
  await expect(async () => {
    await comeBack(page);
    await expect(waits).toBeHidden({ timeout: 1000 });
  }).toPass();
  // an app that begins without a connection has a home from before the visit
  server.fault({ answer: 'cut' });
  await page.reload();
  await expect(page.getByText(/^بدون اینترنت؛ آخرین نسخه/)).toBeVisible();
  await first(page, 'داروخانه ونک');
  server.clearFaults();
  await button(page, 'ضبط گزارش').tap();
  await expect(page.getByText(/^● در حال ضبط ۰:/)).toBeVisible();
});

test('while the server is slow the phone’s own copy stands in, and what is typed there stays', async ({
  page,
  server,
}) => {
  await page.setViewportSize({ width: 320, height: 640 });
  server.hideTime();
  await page.clock.install({ time: `${isoDay()}T16:30:00+03:30` });
  await openHome(page);
  await page.clock.runFor(5000);
  // the phone makes itself ready for the day
  await expect.poll(() => server.arrived('/visit-form').length).toBeGreaterThan(4);
  const kept = page.getByText(/^سرور هنوز پاسخ نداده است؛ آخرین نسخه ذخیره‌شده روی گوشی/);
  await expect(async () => {
    server.clearFaults();
    server.fault({ path: '/rep/home', answer: 'silent', times: 1 });
    await page.reload();
    await page.getByText('سلام سارا احمدی').waitFor();
    await page.clock.runFor(3000);
    await expect(kept).toBeVisible({ timeout: 1000 });
  }).toPass();
  // below what waits for the rep, and in view all the same
  await expect(button(page, 'شروع ویزیت')).toBeInViewport({ ratio: 1 });
  await page.getByPlaceholder('علت انجام نشدن (اختیاری)').fill('دو مطب بسته بود.');
  await page.clock.runFor(40_000);
  await expect(kept).toBeHidden();
  await expect(page.getByPlaceholder('علت انجام نشدن (اختیاری)')).toHaveValue('دو مطب بسته بود.');
});

test('a period without figures costs only these, and a visit made then moves the day on', async ({
  page,
  server,
}) => {
  // her line has no planning period now
  await openHome(page, 'rep5');
  const { people, plans, customers } = server.company;
  const rep = people.find(({ username }) => username === 'rep5')?.id;
  const planned = plans.filter(({ rep_id, date }) => String(rep_id) === rep && date === isoDay());
  const [now = '', then = ''] = planned.map(
    ({ cid }) =>
      `دکتر ${customers.find(({ type, id }) => type === 'doctor' && id === cid)?.name.replace(/^دکتر /, '')}`,
  );
  await first(page, now);
  await page.getByRole('tab', { name: 'دوره برنامه' }).tap();
  await expect(page.getByText('اکنون دوره برنامه‌ای در جریان نیست.')).toBeVisible();
  await expect(page.getByText('پوشش پزشکان هدف')).toBeHidden();
  await expect(page.getByText('عملکرد من')).toBeVisible();

  await button(page, 'شروع ویزیت').tap();
  await page.getByText(/حضور شما ساعت .* ثبت شد/).waitFor();
  await report(page).fill('نمونه دادم.');
  await save(page);
  await page.getByRole('dialog').getByPlaceholder('علت').fill('در بیمارستان بود.');
  await page.getByRole('dialog').getByRole('button', { name: 'ثبت', exact: true }).tap();
  await page.waitForURL(/\/visit\/\d+/);
  await page.goBack();
  await page.getByRole('tab', { name: 'امروز', exact: true }).tap();
  await first(page, then);
  await page.getByRole('tab', { name: 'این ماه' }).tap();
  await expect(page.getByText('پوشش پزشکان هدف')).toBeVisible();
});

test('an open home shows the new day in the morning, and no plan of yesterday', async ({ page, server }) => {
  server.hideTime();
  await page.clock.install();
  await openHome(page);
  server.fault({ path: '/rep/home', delay: 1500 });
  await page.clock.fastForward(24 * 3_600_000);
  await comeBack(page);
  await expect(page.getByText(jdate(addDays(isoDay(), 1), true))).toBeVisible();
  await expect(page.getByText('ویزیت بعدی')).toBeHidden();
  await expect(page.getByText('ویزیت بعدی')).toBeVisible();
});

test('the manager gets one summary of the day, however slow the line is', async ({ page, server }) => {
  server.hideTime();
  await page.clock.install({ time: `${isoDay()}T16:30:00+03:30` });
  await openHome(page);
  const send = button(page, 'ارسال خلاصه روز برای مدیر');
  await page.getByPlaceholder('علت انجام نشدن (اختیاری)').fill('دو مطب بسته بود.');
  server.fault({ path: '/rep/day-summary', answer: 'lost', times: 1 });
  server.fault({ path: '/rep/home', delay: 1500 });
  await send.tap();
  await expect.poll(() => server.arrived('/rep/day-summary').length).toBe(1);
  await expect(send).toBeDisabled();
  await expect(page.getByText('برای مدیر ارسال شد ✓')).toBeVisible();
  await expect(send).toBeHidden();
  const told = server.company.notifications.filter(({ body }) => body === 'دو مطب بسته بود.');
  expect(told).toHaveLength(1);
});

test('a visit on its way is offered nowhere again, and the manager isn’t told of a day without it', async ({
  page,
  server,
}) => {
  server.hideTime();
  await page.clock.install({ time: `${isoDay()}T16:30:00+03:30` });
  await openHome(page);
  await page.clock.runFor(5000);
  const visit = async (start: Locator) => {
    await start.tap();
    await page.getByText(/حضور شما ساعت .* ثبت شد/).waitFor();
    await page.context().setOffline(true);
    await report(page).fill('نمونه دادم.');
    await save(page);
    await expect(page.getByText(queued)).toBeVisible();
  };
  const tab = (name: string) => page.getByRole('tab', { name, exact: true }).tap();

  await tab('تقویم');
  const planned = page.getByRole('group', { name: 'دکتر کیوان راد', exact: true });
  await visit(button(planned, 'شروع ویزیت'));
  await tab('تقویم');
  await expect(planned.getByText('در صف ارسال')).toBeVisible();
  await expect(button(planned, 'شروع ویزیت')).toBeHidden();

  await page.context().setOffline(false);
  await tab('امروز');
  const behind = page.getByRole('link', { name: /\(هر [۰-۹]+ روز\)/ }).first();
  await visit(button(behind, 'ویزیت'));
  await tab('امروز');
  await expect(behind.getByText('در صف ارسال')).toBeVisible();
  await expect(button(behind, 'ویزیت')).toBeHidden();

  await expect(page.getByText('ویزیت برنامه: ۱ از ۴ | ویزیت ثبت‌شده امروز: ۲')).toBeVisible();
  const send = button(page, 'ارسال خلاصه روز برای مدیر');
  await expect(page.getByText(/^[۱۲] ویزیت امروز هنوز در راه است/)).toBeVisible();
  await expect(send).toBeDisabled();
  await page.context().setOffline(false);
  await expect(async () => {
    await comeBack(page);
    await page.clock.runFor(5000);
    await expect(send).toBeEnabled({ timeout: 1000 });
  }).toPass();
});

test('after a fault the home goes on asking, and doesn’t move under the rep when today’s plan comes', async ({
  page,
  server,
}) => {
  await page.setViewportSize({ width: 320, height: 640 });
  await page.clock.install();
  await openHome(page);
  await page.clock.runFor(5000);
  const own = `visit-draft-answers-${personBy(server, 'rep').id}`;
  await expect.poll(() => onPhone(page, own, '')).toContain('today_plans');
  server.fault({ path: '/rep/home', answer: 500 });
  await page.clock.fastForward(24 * 3_600_000);
  await page.reload();
  const promised = page.getByText(/^برنامه امروز هنوز گرفته نشده است/);
  await expect(async () => {
    await page.clock.runFor(5000);
    await expect(promised).toBeVisible({ timeout: 1000 });
  }).toPass();
  const list = page.getByText('عقب‌افتاده از فرکانس');
  await list.evaluate((one) => one.scrollIntoView({ block: 'start' }));
  server.clearFaults();
  await page.clock.runFor(60_000);
  await expect(promised).toBeHidden();
  await expect(page.getByText('ویزیت بعدی')).toBeAttached();
  await page.clock.runFor(1000);
  await expect(list).toBeInViewport();
});

test('odd blocks in the server’s answer cost the home nothing else', async ({ page, server }) => {
  await page.route('**/rep/home*', async (route) => {
    const response = await route.fetch();
    const home = await response.json();
    home.today_plans[0].time = 1030;
    home.day.open[0].time = 1030;
    home.plan_todo = { ...home.plan_todo, name: 'دی', late: false, cycle: { label: 'نیمه', first: null } };
    home.planning.end = null;
    await route.fulfill({ response, json: home });
  });
  server.hideTime();
  await page.clock.install({ time: `${isoDay()}T16:30:00+03:30` });
  await openHome(page);
  await expect(page.getByText(/^برنامه نیمه هنوز برای تأیید مدیر ارسال نشده است\./)).toBeVisible();
  await expect(page.getByText('عملکرد من')).toBeVisible();
});

test('a day that was filled without an answer counts as filled', async ({ page, server }) => {
  const { company } = server;
  const rep = company.people.find(({ username }) => username === 'rep')?.id;
  const isToday = ({ rep_id, date }: { rep_id: number; date: string }) =>
    String(rep_id) === rep && date === isoDay();
  company.plans.splice(0, company.plans.length, ...company.plans.filter((plan) => !isToday(plan)));
  company.records = company.records.filter(({ rep_id, body }) => rep_id !== rep || body.day !== isoDay());
  await signIn(page, 'rep');
  await page.goto('/rep');
  await button(page, 'ساخت برنامه امروز از پیشنهاد‌ها').tap();
  server.fault({ path: '/plans/auto', method: 'POST', answer: 'lost', times: 1 });
  await button(sheet(page), /^افزودن .* ویزیت به برنامه/).tap();
  await expect(page.getByText('ثبت شده است؛ فقط پاسخ سرور نرسیده بود.')).toBeVisible();
  await expect(page.getByText('ویزیت بعدی')).toBeVisible();
});
