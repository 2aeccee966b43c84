import type { Page } from '@playwright/test';
import { button, comeBack, expect, personBy, signIn, test, yes } from './fixtures';

/** The rows of the comparison. */
const compared = (page: Page) => button(page, /: ویزیت در برابر هدف/);

test('a manager compares reps; in the period of a small line no filter hides any', async ({ page }) => {
  await signIn(page, 'admin');
  await page.goto('/admin/reps');
  await expect(compared(page).first()).toBeVisible();
  await page.getByLabel('جست‌وجوی مدرپ').fill('سارا');
  await expect(compared(page)).toHaveCount(1);
  await page.getByRole('tab', { name: 'دوره برنامه' }).tap();
  await button(page, 'Derma').tap();
  await expect(page.getByLabel('جست‌وجوی مدرپ')).toHaveCount(0);
  await expect(compared(page)).toHaveCount(5);

  // a line that has no planning period is forgotten with the next choice, and so is one that always fails
  for (const why of ['لاین CNS اکنون دوره برنامه ندارد.', 'تلاش دوباره']) {
    await page.goto('/admin/reps?period=plan&line=CNS');
    await expect(page.getByText(why)).toBeVisible();
    await page.getByRole('tab', { name: 'این ماه' }).tap();
    await expect(compared(page).first()).toBeVisible();
    await page.getByRole('tab', { name: 'دوره برنامه' }).tap();
    await expect(page.getByText(/^شاخص‌ها: برنامه فصل Cardio/)).toBeVisible();
    await page.route(/api.*line=CNS/, (route) => route.fulfill({ status: 500, json: {} }));
  }
});

test('a manager adds a rep, though the answer is lost', async ({ page, server }) => {
  await signIn(page, 'manager');
  await page.goto('/admin/reps');
  await button(page, 'مدرپ جدید').tap();
  await page.getByLabel('نام و نام خانوادگی').fill('نازنین شایگان');
  await page.getByLabel('نام کاربری').fill('Nazanin');
  await page.getByLabel('رمز عبور').fill('گلدان-۱۲ ');
  // what was typed outlives the sheet
  await page.keyboard.press('Escape');
  await button(page, 'مدرپ جدید').tap();
  server.fault({ path: '/admin/reps', method: 'POST', answer: 'lost', times: 1 });
  await yes(page, 'تعریف');
  await expect(page.getByText(/^ثبت شده است/)).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  expect(personBy(server, 'nazanin')).toMatchObject({
    name: 'نازنین شایگان',
    password: 'گلدان-۱۲',
    managerId: personBy(server, 'manager').id,
  });
});

test('targets are changed while the rep’s phone reports another version', async ({ page, server }) => {
  const rep = personBy(server, 'rep2');
  await page.clock.install();
  await signIn(page, 'manager');
  await page.goto(`/admin/rep/${rep.id}`);
  await button(page, 'اهداف و تنظیمات').tap();
  await page.getByLabel('هدف NF').fill('12');
  const device = server.company.devices.find(({ personId }) => personId === rep.id);
  if (device) device.app = { tag: 'android/1.5.0/42/1.5/embedded', at: '2027-01-01T10:00:00' };
  await page.clock.fastForward(60_000);
  await comeBack(page);
  await expect(page.getByText(/نسخه ۱.۵.۰/)).toBeVisible();
  await expect(page.getByLabel('هدف NF')).toHaveValue('۱۲');
  await yes(page, 'ذخیره');
  await expect(page.getByText('تغییرات ذخیره شد.')).toBeVisible();
  expect(rep.targets).toMatchObject({ t_nf: 12, t_visits: 140 });
});

test('a rep who is deactivated is signed out', async ({ page, browser, server }) => {
  const phone = await (await browser.newContext({ baseURL: server.address, hasTouch: true })).newPage();
  await signIn(phone, 'rep3');
  await phone.goto('/rep/customers');
  await signIn(page, 'manager');
  await page.goto(`/admin/rep/${personBy(server, 'rep3').id}`);
  await button(page, 'اهداف و تنظیمات').tap();
  await page.getByRole('switch', { name: 'فعال' }).tap();
  await yes(page, 'ذخیره');
  await yes(page, 'غیرفعال کن');
  await expect(page.getByText('غیرفعال', { exact: true })).toBeVisible();
  await expect(button(page, 'تقویم')).toHaveCount(0);
  // a read of its own may have told the phone before
  await phone.reload();
  await phone.getByLabel('رمز عبور').waitFor();
  await phone.context().close();
});

test('a neglected doctor is planned once, though the answer is lost', async ({ page, server }) => {
  const rep = personBy(server, 'rep');
  await signIn(page, 'manager');
  await page.goto(`/admin/rep/${rep.id}`);
  await page.getByRole('tab', { name: /عقب‌افتاده/ }).tap();
  const before = server.company.plans.length;
  server.fault({ path: '/plans', method: 'POST', answer: 'lost', times: 1 });
  await button(page, 'افزودن به برنامه').first().tap();
  await yes(page, 'افزودن به برنامه');
  const planned = page.getByText(/^در برنامه /);
  await expect(planned).toBeVisible();
  // it is known to the page, not to the section
  await page.getByRole('tab', { name: 'عملکرد' }).tap();
  await page.getByRole('tab', { name: /عقب‌افتاده/ }).tap();
  await expect(planned).toBeVisible();
  expect(server.company.plans.length).toBe(before + 1);
});
