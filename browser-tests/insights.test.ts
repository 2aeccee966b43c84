import type { Page } from '@playwright/test';
import { expect, signIn, test } from './fixtures';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });

test('a team summary is there on the way back; all anomalies stand by rep', async ({ page }) => {
  await signIn(page, 'manager');
  await page.goto('/admin/insights');
  await button(page, 'تولید تحلیل').tap();
  await page.getByText('نکات کلیدی').waitFor();
  await page.getByRole('link', { name: /مقایسه مدرپ‌ها/ }).tap();
  await expect(page).toHaveURL('/admin/reps?period=30');

  await page.goto('/admin/more');
  await page.getByRole('link', { name: 'تحلیل هوشمند' }).tap();
  await expect(page.getByText('نکات کلیدی')).toBeVisible();
  await expect(button(page, 'تحلیل تازه')).toBeVisible();

  await page.getByRole('link', { name: /به تفکیک مدرپ/ }).tap();
  await expect(page.getByText(/جدی$/).first()).toBeVisible();
  await page.getByRole('link', { name: 'بستن' }).tap();
  await expect(page.getByText(/جدی$/)).toHaveCount(0);
});

test('what a rep thinks of an answer and of a suggestion reaches the manager', async ({ page, server }) => {
  await signIn(page, 'rep');
  await page.goto('/customer/doctor/1');
  await button(page, 'دریافت پیشنهاد').tap();
  await page.getByText('بیشتر ▾').tap();
  await button(page, 'بله').tap();
  await page.getByText(/بازخورد ثبت شد/).waitFor();
  await page.goto('/chat');
  await page.getByPlaceholder('مثلاً').fill('امروز چند ویزیت دارم؟');
  await button(page, 'ارسال').tap();
  await button(page, 'پاسخ مفید نبود').tap();
  await page.getByPlaceholder('چه چیزی درست نبود؟').fill('آمار دیروز بود.');
  await button(page, 'ارسال').first().tap();
  await page.getByText('توضیح شما برای بازبینی ثبت شد').waitFor();

  await signIn(page, 'manager');
  await page.goto('/admin/assistant');
  await expect(page.getByText('نظر مدرپ: آمار دیروز بود.')).toBeVisible();
  await button(page, /فقط موارد دارای علامت/).tap();
  await expect(page.getByText('نظر مدرپ: آمار دیروز بود.')).toBeHidden();

  await page.goto('/admin/suggestions');
  await expect(button(page, /^سارا احمدی: ۱ پیشنهاد، مفید ۱ از ۱/)).toBeVisible();
  // the period of one of the manager's two lines ends while he looks at the other
  const { periods } = server.company;
  const running = periods.find(({ line, title }) => line === 'Cardio' && title.includes('فصل'));
  if (running) periods.push({ ...running, id: 99, line: 'CNS', title: 'برنامه فصل CNS' });
  await page.getByRole('tab', { name: 'دوره برنامه' }).tap();
  await button(page, 'CNS').waitFor();
  periods.pop();
  await button(page, 'CNS').tap();
  await expect(page.getByText('لاین CNS اکنون دوره برنامه ندارد.')).toBeVisible();
  await page.getByRole('tab', { name: '۳۰ روز' }).tap();
  await page.getByRole('tab', { name: 'دوره برنامه' }).tap();
  await expect(button(page, /^سارا احمدی: ۱ پیشنهاد/)).toBeVisible();
});
