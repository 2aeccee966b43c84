import type { Page } from '@playwright/test';
import { expect, PASSWORD, signIn, test } from './fixtures';

const messageField = (page: Page) => page.getByLabel('پیام به پشتیبانی');
const send = (page: Page) => page.getByRole('button', { name: 'ارسال', exact: true });
const planQuestion = 'برنامه ماه را چطور بچینم؟';

/** Counts what reaches the server: a doubled message would cost the user one of the day's answers. */
function countMessages(page: Page) {
  const sent: string[] = [];
  page.on('request', (request) => {
    if (request.method() === 'POST' && request.url().endsWith('/support/messages'))
      sent.push(request.postDataJSON().text);
  });
  return sent;
}

test('a rep asks, reports a fault, and reaches the end of the day’s answers', async ({ page }) => {
  const sent = countMessages(page);
  await signIn(page, 'rep');
  await page.goto('/support');
  await expect(page.getByText('سلام سارا، چطور کمک کنم؟')).toBeVisible();
  await expect(page.getByText('امروز ۸ از ۱۰ پاسخ روزانه پشتیبانی')).toBeVisible();

  await page.getByRole('button', { name: planQuestion }).first().dblclick();
  await expect(page.getByLabel('در حال نوشتن پاسخ')).toBeVisible();
  await expect(page.getByText('گام ۱، انتخاب پزشکان:')).toBeVisible();
  await expect(page.getByText('امروز ۹ از ۱۰ پاسخ روزانه پشتیبانی')).toBeInViewport();

  await page.getByRole('button', { name: 'ارسال پیشنهاد یا گزارش مشکل' }).tap();
  const sheet = page.getByRole('dialog');
  await expect(sheet.getByRole('tab', { name: 'مشکل' })).toHaveAttribute('aria-selected', 'true');
  await sheet.getByRole('textbox').fill('دکمه ذخیره کار نمی‌کند. ');
  await sheet.getByRole('button', { name: 'ارسال برای تیم توسعه' }).tap();
  await expect(sheet).toBeHidden();
  await expect(page.getByText('بازخورد ثبت شد')).toBeVisible();
  await expect(page.getByText('«دکمه ذخیره کار نمی‌کند.»')).toBeVisible();
  await expect(page.getByRole('link', { name: /^ویدیو/ })).toBeVisible();
  const guide = page.waitForEvent('popup');
  await page
    .getByRole('link', { name: /^راهنما/ })
    .last()
    .tap();
  await expect((await guide).getByRole('heading')).toContainText('چیدن برنامه ماه');

  await expect(page.getByText('امروز ۱۰ از ۱۰ پاسخ روزانه پشتیبانی')).toBeVisible();
  await messageField(page).fill('یک پرسش دیگر');
  await messageField(page).press('Enter');
  await expect(page.getByText('پاسخ‌های امروز پشتیبانی تمام شد؛ فردا دوباره بپرسید.')).toBeInViewport();
  await expect(page.getByText('یک پرسش دیگر')).toBeVisible();
  expect(sent).toEqual([planQuestion, 'گزارش مشکل: دکمه ذخیره کار نمی‌کند.', 'یک پرسش دیگر']);
});

test('a manager goes back to an old conversation, and begins a new one', async ({ page }) => {
  await signIn(page, 'manager');
  await page.goto('/support');
  const fresh = page.getByRole('button', { name: 'گفتگوی جدید', exact: true });
  await expect(fresh).toBeDisabled();
  await page.getByRole('button', { name: 'همه (۴) ←' }).tap();
  const sheet = page.getByRole('dialog');
  await sheet.getByRole('button', { name: planQuestion }).tap();
  await expect(sheet).toBeHidden();
  await expect(page.getByText('گام ۱، انتخاب پزشکان:')).toBeVisible();

  // the next message goes on with it
  await messageField(page).fill('ممنون');
  await send(page).tap();
  await expect(messageField(page)).toBeFocused();
  await expect(page.getByText('پرسش‌های بعدی')).toBeVisible();
  await page.getByRole('button', { name: 'گفتگو‌های قبلی' }).tap();
  // opened once more, it shows its end and not its beginning
  const same = sheet.getByRole('button', { name: planQuestion });
  await expect(same).toContainText('۴ پیام');
  await same.tap();
  await expect(sheet).toBeHidden();
  await expect(page.getByText('ممنون', { exact: true })).toBeInViewport();

  await fresh.tap();
  await sheet.getByRole('button', { name: 'شروع گفتگوی جدید' }).tap();
  await expect(page.getByText('پرسش‌های رایج')).toBeVisible();
  await messageField(page).fill('گزارش از کجا بگیرم؟');
  await send(page).tap();
  await expect(page.getByText('پرسش‌های بعدی')).toBeVisible();
  await page.getByRole('button', { name: 'گفتگو‌های قبلی' }).tap();
  await expect(sheet.getByRole('button', { name: 'گزارش از کجا بگیرم؟' })).toContainText('۲ پیام');
});

test('a message that wasn’t sent keeps its text and is sent again', async ({ page, server }) => {
  const sent = countMessages(page);
  await signIn(page, 'rep');
  await page.goto('/support?screen=visits');
  server.fault({ path: '/support/messages', answer: 'cut' });
  await messageField(page).fill('چطور ویزیت دابل ثبت کنم؟');
  await send(page).tap();
  await expect(page.getByText('به سرور دسترسی نیست؛ اتصال اینترنت را بررسی کنید.')).toBeVisible();
  server.clearFaults();

  await page.getByRole('button', { name: 'دوباره بفرست' }).dblclick();
  // what is typed while the answer is on its way stays
  await messageField(page).fill('و یک چیز دیگر');
  await messageField(page).press('Enter');
  await expect(page.getByText('پرسش‌های بعدی')).toBeVisible();
  await expect(messageField(page)).toHaveValue('و یک چیز دیگر');
  await expect(page.getByText('چطور ویزیت دابل ثبت کنم؟')).toHaveCount(1);
  await expect(page.getByRole('button', { name: 'دوباره بفرست' })).toBeHidden();
  expect(sent).toHaveLength(2);
});

test('an address may name a thread', async ({ page, request }) => {
  const login = { username: 'rep', password: PASSWORD, device: 'Phone' };
  const { token } = await (await request.post('/api/v1/auth/login', { data: login })).json();
  const home = await request.get('/api/v1/support', { headers: { authorization: `Bearer ${token}` } });
  const [latest] = (await home.json()).threads;

  await signIn(page, 'rep');
  await page.goto(`/support?thread=${latest.id}`);
  await expect(page.getByText(latest.title)).toBeVisible();
  await expect(page.getByText('پرسش‌های بعدی')).toBeVisible();
  // somebody else's, or long gone
  await page.goto('/support?thread=1');
  await expect(page.getByText('این گفتگو پیدا نشد.')).toBeVisible();
  await expect(page.getByText('پرسش‌های رایج')).toBeVisible();
});
