import { addDays, fa, g2j, isoDay, JMONTHS, jmonthDays, partsOf } from '@/core/format';
import { addPlan } from '../dev-server/company/plans/plans';
import { button, expect, personBy, sheet, signIn, test, yes } from './fixtures';

const [year, month, date] = g2j(...partsOf(isoDay()));
/** The first day of the next Jalali month: nobody has planned it yet. */
const next = addDays(isoDay(), jmonthDays(year, month) - date + 1);
const name = JMONTHS[month % 12];

test('a rep fills and sends a month, the manager returns and approves it, and takes that back', async ({
  page,
  server,
  browser,
  baseURL,
}) => {
  await signIn(page, 'rep');
  await page.goto(`/plan?d=${next}`);
  await expect(button(page, 'ارسال برای تأیید')).toBeDisabled();
  await button(page, 'برنامه‌ریزی خودکار ماه').tap();
  // while the month is on its way nothing can be sent half filled
  server.fault({ path: '/calendar', delay: 1200, times: 1 });
  await yes(page, 'برنامه‌ریزی');
  await expect(page.getByText(/^[۰-۹]+ ویزیت به برنامه .* اضافه شد/)).toBeVisible();
  await expect(button(page, 'ارسال برای تأیید')).toBeDisabled();
  await expect(button(page, 'ارسال برای تأیید')).toBeEnabled();

  // an empty day leads to the calendar, where it gets a visit
  const gaps = button(page, / · ۰ ویزیت در برنامه$/).filter({ hasText: '!' });
  await expect(page.getByText(/روز کاری پیش رو بدون ویزیت است/)).toBeVisible();
  const before = await gaps.count();
  await gaps.last().tap();
  await button(page, 'افزودن به برنامه').first().tap();
  await sheet(page)
    .getByRole('button', { name: /^مشتری/ })
    .tap();
  await sheet(page)
    .getByPlaceholder(/نام پزشک/)
    .fill('رفیعی');
  await sheet(page).getByRole('button', { name: /رفیعی/ }).first().tap();
  await yes(page, 'ثبت در برنامه');
  await expect(page.getByRole('group', { name: 'دکتر مهتاب رفیعی' })).toBeVisible();
  await page.goBack();
  await expect(gaps).toHaveCount(before - 1);

  await button(page, 'ارسال برای تأیید').tap();
  await yes(page, 'ارسال');
  await expect(page.getByText(/نتیجه همین‌جا دیده می‌شود/)).toBeVisible();

  const office = await browser.newPage({ baseURL, hasTouch: true, timezoneId: 'Asia/Tehran' });
  await signIn(office, 'manager');
  const rep = server.company.people.find(({ username }) => username === 'rep')?.id;
  await office.goto(`/calendar?d=${next}&rep=${rep}&view=month`);
  await button(office, 'بازبینی و تأیید برنامه').tap();
  await button(office, 'برگشت برای اصلاح').tap();
  await sheet(office).getByRole('textbox').fill('دوشنبه‌ها خلوت است.');
  await sheet(office).getByRole('button').last().tap();
  await expect(
    office.getByText('مدیر برنامه را برای اصلاح برگرداند؛ پس از اصلاح دوباره بفرستید.'),
  ).toBeVisible();

  await page.goto('/rep');
  await page
    .getByRole('link', { name: `مدیر برنامه ${name} را برای اصلاح برگرداند: دوشنبه‌ها خلوت است.` })
    .tap();
  await expect(page.getByText('توضیح مدیر: دوشنبه‌ها خلوت است.')).toBeVisible();
  await button(page, 'ارسال دوباره برای تأیید').tap();
  await yes(page, 'ارسال');
  await expect(page.getByText(/نتیجه همین‌جا دیده می‌شود/)).toBeVisible();

  await office.reload();
  await button(office, 'تأیید برنامه').tap();
  await yes(office, 'تأیید برنامه');
  await expect(office.getByText(/^تأیید بهرام صادقی \|/)).toBeVisible();
  await button(office, 'بازگردانی').tap();
  await expect(button(office, 'تأیید برنامه')).toBeVisible();
  expect(server.company.monthPlans.at(-1)).toMatchObject({ rep_id: rep, status: 'submitted' });
  await office.close();
});

test('a manager who changes reps over a slow line fills nobody else’s month', async ({ page, server }) => {
  await signIn(page, 'manager');
  await page.goto(`/plan?d=${next}`);
  const fill = button(page, 'برنامه‌ریزی خودکار ماه');
  await expect(fill).toBeVisible();
  server.fault({ path: '/calendar', delay: 1500, times: 1 });
  await button(page, /سارا احمدی/).tap();
  await sheet(page)
    .getByRole('button', { name: /الهام نوروزی/ })
    .tap();
  await expect(page.getByRole('dialog')).toBeHidden();
  await page.getByRole('button', { name: 'برنامه‌ریزی خودکار ماه', includeHidden: true }).tap({ force: true });
  await expect(page.getByText('برنامه الهام نوروزی')).toBeVisible();
  await expect(page.getByRole('dialog')).toBeHidden();

  // two quick taps go two months on, also when the first month fails
  server.fault({ path: '/calendar', answer: 500, times: 1 });
  await button(page, 'ماه بعد').tap();
  await button(page, 'ماه بعد').tap();
  const later = JMONTHS[(month + 2) % 12];
  await expect(page.getByRole('heading', { name: `برنامه ${later}` })).toBeVisible();
  await expect(page.getByText(`${fa(0)} ویزیت در برنامه این ماه`)).toBeVisible();
  expect(server.arrived('/plans/month')).toEqual([]);
});

test('a month that is being filled can’t be sent, also by who leaves its page and comes back', async ({
  page,
  server,
}) => {
  const { id } = personBy(server, 'rep');
  for (const at of [3, 4, 5])
    addPlan(server.company.plans, { rep_id: Number(id), date: addDays(next, at), ctype: 'doctor', cid: at });
  await signIn(page, 'rep');
  await page.goto(`/rep/calendar?d=${next}&view=month`);
  const open = button(page, 'برنامه‌ریزی و ارسال برای تأیید');
  const send = button(page, 'ارسال برای تأیید');
  await open.tap();
  await expect(send).toBeEnabled();
  server.fault({ path: '/plans/month/auto', delay: 3000, times: 1 });
  await button(page, 'برنامه‌ریزی خودکار ماه').tap();
  await yes(page, 'برنامه‌ریزی');
  await expect(send).toBeDisabled();
  await page.goBack();
  await open.tap();
  const few = page.getByText('۳ ویزیت در برنامه این ماه', { exact: true });
  await expect(few).toBeVisible();
  await expect(send).toBeDisabled();
  await expect(send).toBeEnabled();
  await expect(few).toBeHidden();
});
