import type { Page } from '@playwright/test';
import { addDays, isoDay, jdate } from '@/core/format';
import type { DevServer } from '../dev-server/server';
import { button, expect, signIn, test } from './fixtures';

/** What a sheet above all others asks. */
const question = (page: Page) => page.getByRole('dialog').last();

const selectionOf = ({ company }: DevServer, username: string, period: number) => {
  const rep = company.people.find((one) => one.username === username);
  return company.selections.find((one) => one.rep_id === rep?.id && one.period_id === period);
};

test('new rules shape a new period; a rep fills it and is approved at once', async ({ page, server }) => {
  await signIn(page, 'admin');
  await page.goto('/admin/grade-rules');
  const load = page.getByText(/ویزیت لازم برای پزشکان هدف/);
  const before = await load.innerText();
  await page.getByLabel('A', { exact: true }).first().fill('۱٫۵');
  await expect(page.getByText('هر ۲۰ روز')).toBeVisible();
  await expect(load).not.toHaveText(before);
  await button(page, 'ذخیره قواعد').tap();
  await button(page, 'ذخیره').tap();
  await expect(page.getByText('قواعد گرید ذخیره شد.')).toBeVisible();

  await page.goto('/admin/periods');
  await button(page, 'دوره تازه').tap();
  const sheet = page.getByRole('dialog');
  await sheet.getByLabel('عنوان').fill('برنامه کوتاه');
  const start = addDays(isoDay(), 14);
  await sheet.getByLabel('پایان').fill(jdate(addDays(start, 60)));
  // two months of 1.5 visits; what was typed stays when the length changes once more
  await expect(sheet.getByLabel('A', { exact: true })).toHaveValue('۳');
  await sheet.getByLabel('C', { exact: true }).fill('1');
  await sheet.getByLabel('پایان').fill(jdate(addDays(start, 91)));
  await expect(sheet.getByText('۹۲ روز (حدود ۳ ماه)')).toBeVisible();
  await expect(sheet.getByLabel('A', { exact: true })).toHaveValue('۳');
  await button(page, 'پیش‌فرض این طول دوره').tap();
  await expect(sheet.getByLabel('A', { exact: true })).toHaveValue('۵');
  await button(page, /^لاین/).tap();
  await question(page).getByText('CNS', { exact: true }).tap();
  await button(page, 'باز کردن دوره').tap();
  await question(page).getByRole('button', { name: 'باز کردن دوره' }).tap();
  await expect(page.getByText('دوره «برنامه کوتاه» باز شد.')).toBeVisible();

  await signIn(page, 'rep5');
  await page.goto('/period');
  await button(page, /^\u2066A\u2069 /).tap();
  await button(page, /^افزودن همه این/).tap();
  await question(page).getByRole('button', { name: 'افزودن' }).tap();
  await expect(page.getByText(/پزشک به انتخاب شما اضافه شد/)).toBeVisible();
  // they stand where they were, and can't be added again
  await expect(button(page, 'افزوده').first()).toBeDisabled();
  await expect(button(page, 'افزودن')).toHaveCount(0);
  await button(page, /جستجو در همه پزشکان/).tap();
  await question(page).getByRole('textbox').fill('وثوقی');
  await question(page).getByText('هما وثوقی').tap();
  await expect(page.getByText('پزشک به انتخاب شما اضافه شد.')).toBeVisible();
  await button(page, 'ثبت انتخاب').tap();
  await question(page).getByRole('button', { name: 'ثبت انتخاب' }).tap();
  await expect(page.getByText(/^انتخاب شما تأیید شد و از آغاز دوره/)).toBeVisible();
  expect(selectionOf(server, 'rep5', 5)).toMatchObject({ status: 'approved', decided_by: null });
  expect(selectionOf(server, 'rep5', 5)?.doctors).toContain(6);
});

test('saved rules can be changed further, though the server doesn’t show them again', async ({
  page,
  server,
}) => {
  await page.clock.install();
  await signIn(page, 'admin');
  await page.goto('/admin/grade-rules');
  const visits = page.getByLabel('A', { exact: true }).first();
  await visits.fill('5');
  server.fault({ path: '/admin/grade-rules', method: 'GET', delay: 1, times: 1 });
  server.fault({ path: '/admin/grade-rules', method: 'GET', answer: 'silent' });
  await button(page, 'ذخیره قواعد').tap();
  await button(page, 'ذخیره').tap();
  await expect.poll(() => server.company.gradeRules.per_month.A).toBe(5);
  await page.clock.runFor(6000);
  await expect(visits).toBeEditable();
  await expect(visits).toHaveValue('۵');
});

test('marked doctors stay when another period is tapped by mistake', async ({ page }) => {
  await signIn(page, 'rep');
  await page.goto('/period');
  await page.getByRole('tab', { name: /^جاری/ }).tap();
  await page.getByRole('tab', { name: /^افزودن/ }).tap();
  await button(page, 'درخواست افزودن').first().tap();
  const other = page.getByRole('tab', { name: /^گذشته/ });
  await other.tap();
  await question(page).getByRole('button', { name: 'انصراف' }).tap();
  await expect(button(page, 'در درخواست افزودن')).toBeVisible();
  await other.tap();
  await question(page).getByRole('button', { name: 'کنار گذاشتن' }).tap();
  await expect(other).toHaveAttribute('aria-selected', 'true');
});

test('a selection over capacity goes back and forth; afterwards changes are asked for', async ({
  page,
  server,
}) => {
  const mine = () => selectionOf(server, 'rep2', 2);
  const send = async () => {
    await signIn(page, 'rep2');
    await page.goto('/period');
    await button(page, 'ارسال برای تأیید').tap();
    await question(page).getByRole('button', { name: 'ارسال', exact: true }).tap();
    await expect(page.getByText(/^انتخاب شما در .* برای تأیید مدیر ارسال شد/)).toBeVisible();
  };
  const openReview = async () => {
    await page.getByText('بازبینی و تصمیم').nth(1).tap();
    await expect(page).toHaveURL(new RegExp(`/selection/${mine()?.id}$`));
  };
  const review = async () => {
    await signIn(page, 'manager');
    await page.goto('/admin/periods');
    await openReview();
  };

  await send();
  await review();
  await button(page, 'برگشت برای اصلاح').tap();
  await expect(button(page, 'ثبت برگشت برای اصلاح')).toBeDisabled();
  await page.getByPlaceholder('چه چیزی اصلاح شود؟ (الزامی)').fill('پزشکان بی‌گرید را کم کنید.');
  await button(page, 'ثبت برگشت برای اصلاح').tap();
  await expect(page).toHaveURL(/\/admin\/periods$/);
  expect(mine()).toMatchObject({ status: 'returned', late: true });

  await signIn(page, 'rep2');
  await page.goto('/period');
  await expect(page.getByText(/برای اصلاح برگرداند: «پزشکان بی‌گرید را کم کنید.»/)).toBeVisible();
  await send();
  await review();
  await button(page, 'تأیید').tap();
  await expect(question(page).getByText(/بیش از ظرفیت/)).toBeVisible();
  await question(page).getByRole('button', { name: 'تأیید' }).tap();
  await expect.poll(() => mine()?.status).toBe('approved');
  await button(page, 'بازگردانی').tap();
  await expect(page.getByText('تصمیم برگردانده شد.')).toBeVisible();
  expect(mine()?.status).toBe('submitted');
  await openReview();
  await button(page, 'تأیید').tap();
  await question(page).getByRole('button', { name: 'تأیید' }).tap();
  await expect.poll(() => mine()?.status).toBe('approved');
  // on its way back, the page would take the next address away
  await expect(page).toHaveURL(/\/admin\/periods$/);

  await signIn(page, 'rep2');
  await page.goto('/period');
  await button(page, 'درخواست حذف').nth(0).tap();
  await button(page, 'درخواست حذف').nth(0).tap();
  await button(page, 'ارسال درخواست').tap();
  await question(page).getByPlaceholder('علت').fill('مطب را بسته‌اند');
  await question(page).getByRole('button', { name: 'ثبت' }).tap();
  await expect(page.getByText('۲ درخواست برای مدیر ارسال شد.')).toBeVisible();
  await button(page, 'لغو درخواست').first().tap();
  await question(page).getByRole('button', { name: 'لغو درخواست' }).tap();
  await expect(page.getByText('درخواست پس گرفته شد.')).toBeVisible();
  expect(mine()?.changes).toMatchObject([{ change: 'remove', reason: 'مطب را بسته‌اند' }]);
});
