import type { Page } from '@playwright/test';
import { addDays, isoDay, jdate } from '@/core/format';
import { button, comeBack, expect, signIn, test } from './fixtures';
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
