import type { Page } from '@playwright/test';
import { addDays, isoDay } from '@/core/format';
import { button, expect, signIn, test } from './fixtures';

/** Has the AI read the report, and waits for what it makes of it. */
async function analyse(page: Page, report: string) {
  await page.getByLabel('متن گزارش').fill(report);
  await button(page, 'تحلیل گزارش').tap();
  await expect(button(page, 'در حال تحلیل…')).toBeVisible();
  await expect(button(page, 'در حال تحلیل…')).toBeHidden();
}

test('a rep corrects what the AI read; a second reading leaves that alone, and the server gets it', async ({
  page,
  server,
}) => {
  const { company } = server;
  await signIn(page, 'rep');
  await page.goto('/rep/new?customer=doctor:1');
  await button(page, 'ویزیت معرفی محصول').tap();
  await analyse(page, 'گزارش کامل');

  await button(page, 'استفاده').first().tap();
  await page.getByLabel('شمار بیماران مناسب در ماه').fill('۸');
  await button(page, /وبینار/).tap();

  await button(page, /^پیام‌های ارائه‌شده/).tap();
  await button(page, 'ایمنی').tap();
  await button(page, 'اثربخشی (۱ از ۳)').tap();
  const texts = page.getByRole('dialog').getByRole('button', { name: 'ارائه شد' });
  await texts.nth(0).tap();
  await texts.nth(1).tap();
  await page.getByRole('dialog').getByText('بستن').tap();

  await button(page, /^اعتراض‌ها/).tap();
  await page.getByPlaceholder('اعتراض پزشک').first().fill('بسته جدید گران است');
  await button(page, 'حذف').last().tap();
  await button(page, /^پیگیری‌ها/).tap();
  await page.getByLabel('تا چند روز دیگر').first().fill('۱۰');
  await button(page, 'حذف').last().tap();
  await button(page, /^خلاصه/).tap();
  await page.getByLabel('خلاصه').fill('مقاله خواست.');

  await analyse(page, 'گزارش کامل، با یک جمله بیشتر');
  await button(page, 'ثبت ویزیت').tap();
  await expect(page).toHaveURL(/\/visit\/\d+$/);

  const visit = company.visits.at(-1);
  expect(visit).toMatchObject({
    cid: 1,
    type_code: 'launch',
    values: { f1: true, f2: 8 },
    products: ['کاردیوزل', 'لیپیناب'],
    messages: [
      'لیپیناب: اثربخشی',
      'لیپیناب: مقایسه',
      'کاردیوزل: اثربخشی',
      'کاردیوزل: کمک به بیماران کم‌درآمد',
    ],
    message_ids: [302, 305, 306],
    objections: ['بسته جدید گران است'],
    objection_cats: ['price'],
    objection_products: ['کاردیوزل'],
    reactions: { کاردیوزل: 'مثبت', لیپیناب: 'مردد' },
    summary: 'مقاله خواست.',
    mi: [{ topic: 'رقیب', product: 'کاردیوزل' }],
    medical_q: ['مصرف همزمان با وارفارین چه خطری دارد؟'],
    compliance_status: 'flag',
  });
  expect(company.followups.filter(({ visit_id }) => visit_id === visit?.id)).toMatchObject([
    { action: 'ارسال مقاله مقایسه‌ای', due: addDays(isoDay(), 10) },
  ]);
  const asked = company.records.filter(({ visit_id }) => visit_id === visit?.id);
  expect(asked.map(({ body }) => String(body.values.text).split(' ', 1)[0])).toEqual([
    'پرسش',
    'وبینار',
    'اصلاح',
  ]);
});
