import { addDays, isoDay, jdate, satIndex } from '@/core/format';
import { jday } from '@/day/plans/jday';
import { expect, signIn, test } from './fixtures';

test('a manager reminds the reps without a plan, who find the notification', async ({ page, server }) => {
  await signIn(page, 'manager');
  await page.goto('/admin/calendar');
  await expect(page.getByRole('button', { name: 'هانیه رضایی' })).toBeVisible();
  // two quick taps go two weeks back, and the grid of the last week stays until that one is there
  server.fault({ path: '/admin/calendar', delay: 800, times: 2 });
  await page.getByRole('button', { name: 'هفته قبل' }).tap();
  await page.getByRole('button', { name: 'هفته قبل' }).tap();
  const saturday = addDays(isoDay(), -14 - satIndex(isoDay()));
  await expect(page.getByRole('heading', { name: `هفته ${jdate(saturday, true)}` })).toBeVisible();
  await expect(page.getByRole('link', { name: `سارا احمدی، شنبه ${jday(saturday)}` })).toBeVisible();
  await page.getByRole('button', { name: 'یادآوری به مدرپ‌ها' }).tap();
  await page.getByRole('dialog').getByRole('button', { name: 'ارسال یادآوری' }).tap();
  await expect(page.getByText(/^یادآوری برای [۰-۹]+ مدرپ فرستاده شد/)).toBeVisible();

  await signIn(page, 'rep12');
  await page.goto('/notifications');
  await page.getByText('یادآوری از بهرام صادقی').tap();
  await expect(page).toHaveURL(/\/calendar\?d=/);
});

test('a local holiday concerns the reps of its city alone, and leaves the company’s in place', async ({
  page,
  server,
}) => {
  const official = server.company.holidays.findLast(({ manager_id }) => !manager_id);
  const day = official?.day ?? '';
  await signIn(page, 'manager');
  await page.goto('/admin/holidays');
  const add = page.getByRole('button', { name: 'ثبت تعطیلی' });
  await page.getByLabel('روز', { exact: true }).fill('۱۴۰۵/۱۳/۱');
  await page.getByLabel('عنوان').fill('برف سنگین');
  await add.tap();
  await expect(page.getByText(/تاریخ شمسی درستی نیست/)).toBeVisible();
  await page.getByLabel('روز', { exact: true }).fill(jdate(day));
  await page.getByRole('button', { name: /^فقط برای مدرپ‌های یک شهر/ }).tap();
  await page.getByRole('dialog').getByRole('button', { name: 'کرج' }).tap();
  await add.tap();
  await expect(page.getByLabel('عنوان')).toHaveValue('');
  const row = (title: string) => page.getByText(title).first();
  await expect(row('برف سنگین')).toBeVisible();
  await expect(row(official?.title ?? '')).toBeVisible();

  // in whose calendar the day is free
  const holiday = async (username: string) => {
    const rep = server.company.people.find((one) => one.username === username)?.id;
    await page.goto(`/calendar?d=${day}&rep=${rep}`);
    await expect(page.getByRole('heading', { name: jdate(day, true) })).toBeVisible();
    return (
      (await page
        .getByText(/^تعطیل/)
        .first()
        .textContent()) ?? ''
    );
  };
  expect(await holiday('rep3')).toContain('برف سنگین');
  expect(await holiday('rep14')).not.toContain('برف سنگین');

  await page.goto('/admin/holidays');
  await page.getByRole('button', { name: 'برداشتن' }).last().tap();
  await page.getByRole('dialog').getByRole('button', { name: 'برداشتن' }).tap();
  await expect(page.getByText(/دیگر تعطیل نیست/)).toBeVisible();
  await expect(row('برف سنگین')).toBeHidden();
  await expect(row(official?.title ?? '')).toBeVisible();
});
