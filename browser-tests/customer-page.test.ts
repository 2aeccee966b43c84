import type { Page } from '@playwright/test';
import { expect, hasLists, signIn, test } from './fixtures';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last();
const tab = (page: Page, name: RegExp) => page.getByRole('tab', { name });
const sheet = (page: Page) => page.getByRole('dialog');

async function open(page: Page, who: string, customer: string) {
  await signIn(page, who);
  await page.goto(`/customer/${customer}`);
  await tab(page, /^خلاصه/).waitFor();
}

test('without a connection a rep sees what the phone knows of a customer, and the rest when it is back', async ({
  page,
}) => {
  await signIn(page, 'rep');
  await page.goto('/');
  await hasLists(page);
  await tab(page, /^مشتریان/).tap();
  const row = page.getByRole('link').filter({ hasText: 'دکتر مهتاب رفیعی' });
  await row.waitFor();
  await page.context().setOffline(true);
  await row.tap();
  await page.getByText('آنچه روی گوشی ذخیره شده است').waitFor();
  await expect(page.getByText('داخلی | تهران')).toBeVisible();
  await expect(button(page, 'ثبت ویزیت')).toBeVisible();
  await page.context().setOffline(false);
  await page.getByText('محل‌های کار').waitFor({ timeout: 20_000 });
  await expect(page.getByText('آنچه روی گوشی ذخیره شده است')).toBeHidden();
});

test('a rep teaches a place where it is, proposes another position from the map, and asks for a removal', async ({
  page,
  server,
}) => {
  await open(page, 'rep', 'doctor/2');
  await page.getByText('بدون موقعیت').waitFor();
  await button(page, 'ثبت مکان').tap();
  await button(page, 'موقعیت فعلی من').tap();
  await page.getByText('موقعیت گوشی، دقت حدود ۱۵ متر · این محل تا حالا موقعیتی نداشت').waitFor();
  await button(page, 'ثبت موقعیت').tap();
  await page.getByText('موقعیت ثبت‌شده').waitFor();

  await page.goto('/customer/doctor/1');
  await button(page, 'پیشنهاد مکان/آدرس جدید').tap();
  server.fault({ path: '/tiles', answer: 500 });
  await button(page, 'انتخاب روی نقشه').tap();
  const noPictures = page.frameLocator('iframe').getByText(/^تصویر نقشه نرسیده است/);
  await noPictures.waitFor();
  server.clearFaults();
  await expect(noPictures).toBeHidden();
  await page.getByPlaceholder('مختصات یا لینک گوگل‌مپ (اختیاری)').fill('35.7600, 51.4099');
  await button(page, 'برو').tap();
  await button(page, 'تأیید این نقطه').tap();
  await page.getByText('نقطه انتخاب‌شده روی نقشه · ۲۷۸ متر از مکان ثبت‌شده').waitFor();
  await button(page, 'ارسال برای مدیر').tap();
  await page.getByText(/^پیشنهاد موقعیت \(مطب\) شما .* منتظر تأیید مدیر است/).waitFor();

  await button(page, 'درخواست برداشتن').tap();
  await button(page, 'فرستادن درخواست').tap();
  await page.getByText('درخواست برداشتن فرستاده شد').waitFor();
  await expect(page.getByRole('button', { name: 'درخواست برداشتن' })).toHaveCount(1);
});

test('a manager changes an address at once, and takes it back', async ({ page }) => {
  await open(page, 'manager', 'doctor/1');
  const address = page.getByText('میدان ونک، ساختمان نور، تهران');
  await button(page, 'اصلاح یا افزودن مکان').tap();
  await page.getByLabel('نشانی', { exact: true }).fill('میدان ونک، ساختمان نور');
  await button(page, 'ثبت مکان جدید').tap();
  await address.waitFor();
  await button(page, 'بازگردانی').tap();
  await expect(address).toBeHidden();
});

test('a manager changes who visits a doctor, how often, the grades and the note', async ({ page }) => {
  await open(page, 'manager', 'doctor/5');
  const edit = button(page, 'ویرایش');
  await edit.tap();
  await page.getByLabel('یادداشت (برای همه لاین‌ها)').fill('فقط صبح‌ها');
  await button(page, 'برداشتن').tap();
  await page.getByText('تغییر‌های ذخیره‌نشده این فرم از بین می‌رود.').waitFor();
  await button(page, 'انصراف').tap();
  await expect(page.getByLabel('یادداشت (برای همه لاین‌ها)')).toHaveValue('فقط صبح‌ها');

  await page.getByRole('button', { name: 'اصلاح گرید' }).first().tap();
  await page.getByRole('group', { name: 'لیپیناب' }).getByRole('button', { name: 'KOL' }).tap();
  await button(page, 'ذخیره').tap();
  await page.getByText('گرید‌های انتخاب‌شده هنوز ثبت نشده‌اند').waitFor();
  await button(page, 'ثبت گرید').tap();
  await page.getByText('گرید‌ها ثبت شد').waitFor();

  const visits = page.getByLabel(/^ویزیت در ماه/).first();
  await visits.fill('۳۲');
  await expect(button(page, 'ذخیره')).toBeDisabled();
  await visits.fill('۶');
  await button(page, /^افزودن به فهرست/).tap();
  await button(page, /^امیرحسین قاسمی/).tap();
  await button(page, 'ذخیره').tap();
  await page.getByText('در فهرست ۳ مدرپ').waitFor();
  await expect(sheet(page)).toBeHidden();

  await edit.tap();
  await expect(visits).toHaveValue('۶');
  await button(page, 'برداشتن').tap();
  await page.getByText('در فهرست ۲ مدرپ').waitFor();
  await tab(page, /^اطلاعات/).tap();
  await expect(page.getByText('فقط صبح‌ها')).toBeVisible();
  await expect(page.getByText('KOL', { exact: true }).first()).toBeVisible();
});

test('a rep closes a follow-up, brings it back, and closes it from its sheet', async ({ page }) => {
  await signIn(page, 'rep');
  await page.goto('/rep/followups');
  await page.getByText('۱ با تأخیر').waitFor();
  const done = button(page, 'انجام شد: ارسال مقاله تازه درباره اثربخشی، دکتر کیوان راد');
  await done.tap();
  await page.getByText('پیگیری انجام شد.').waitFor();
  await expect(done).toBeHidden();
  await button(page, 'بازگردانی').tap();
  await done.waitFor();

  await page.getByText('۳ روز تأخیر').last().tap();
  await sheet(page).getByText('| ۳ روز تأخیر').waitFor();
  await sheet(page).getByRole('button', { name: 'انجام شد' }).tap();
  await expect(done).toBeHidden();
  await expect(sheet(page)).toBeHidden();
});

test('a suggestion that takes 40 s arrives while the app stays online, and is rated', async ({
  page,
  server,
}) => {
  await page.clock.install();
  await open(page, 'rep', 'doctor/1');
  server.fault({ path: '/nba', delay: 3000 });
  await button(page, 'دریافت پیشنهاد').tap();
  await expect.poll(() => server.arrived('/nba').length).toBe(1);
  // A second at a time, each with an answer of the server: a clock that runs ahead makes all others late.
  for (let second = 0; second < 38; second += 1) {
    await page.clock.runFor(1000);
    await page.evaluate(() => fetch('/favicon.ico'));
  }
  await page.getByText('بیشتر ▾').tap();
  // a phone that thinks it is offline asks for this until there is an answer
  expect(server.arrived('/app-version')).toEqual([]);

  await button(page, 'نه').tap();
  await button(page, 'سایر').tap();
  // the box for questions below has one too
  const send = page.getByRole('button', { name: 'ارسال', exact: true }).first();
  await expect(send).toBeDisabled();
  await page.getByPlaceholder('علت را بنویسید').fill('دیر رسید');
  await send.tap();
  await page.getByText('مفید نبود: دیر رسید').waitFor();
  await tab(page, /^اطلاعات/).tap();
  await tab(page, /^خلاصه/).tap();
  await page.getByText('بیشتر ▾').tap();
  await expect(page.getByText('مفید نبود: دیر رسید')).toBeVisible();
});
