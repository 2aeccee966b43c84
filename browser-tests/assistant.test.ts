import { readFile } from 'node:fs/promises';
import type { Page } from '@playwright/test';
import { expect, signIn, test } from './fixtures';

async function openAssistant(page: Page, who: string) {
  await signIn(page, who);
  await page.goto('/');
  await page.getByRole('tab', { name: 'بیشتر' }).tap();
  await page
    .getByRole('link')
    .filter({ hasText: /دستیار هوشمند|پرسش از دستیار/ })
    .tap();
  await page.getByText('هنوز پرسشی نپرسیده‌اید').waitFor();
}

async function ask(page: Page, question: string) {
  await page.getByPlaceholder('مثلاً').fill(question);
  await page.getByRole('button', { name: 'ارسال' }).tap();
}

const button = (page: Page, name: string) => page.getByRole('button', { name });

for (const [who, source, address] of [
  ['rep', 'شاخص‌های ماه', '/rep'],
  ['manager', 'شاخص‌های ماه', '/admin/reps'],
] as const)
  test(`${who} asks, stops, asks again, follows a source and starts afresh`, async ({ page }) => {
    await openAssistant(page, who);
    await ask(page, 'کمی صبر کن');
    await button(page, 'توقف').tap();
    await page.getByText('پاسخ متوقف شد').waitFor();
    await button(page, 'دوباره بپرس').tap();
    await button(page, 'توقف').tap();

    await ask(page, 'این ماه چند ویزیت داشتم؟');
    await page.getByText(/^در ۳۰ روز اخیر .* ویزیت ثبت شده است/).waitFor();
    await page.getByRole('link', { name: source }).tap();
    await expect(page).toHaveURL(address);
    // the browser's own back button knows nothing of the pages that lay over the home
    if (who === 'rep') await page.goto('/chat');
    else await page.goBack();

    await button(page, 'گفتگوی جدید').tap();
    await button(page, 'شروع گفتگوی جدید').tap();
    await page.getByText('هنوز پرسشی نپرسیده‌اید').waitFor();
    await page.reload();
    await page.getByText('هنوز پرسشی نپرسیده‌اید').waitFor();
  });

for (const who of ['rep', 'manager'])
  test(`${who} sees a table as a chart and saves it, also when it comes from the history`, async ({
    page,
  }) => {
    await openAssistant(page, who);
    await button(page, 'جدول پزشکان عقب‌افتاده را نشان بده').tap();
    await button(page, 'نمودار').tap();
    await expect(page.getByText('۴۱', { exact: true })).toBeVisible();

    await page.reload();
    await button(page, 'نمایش جدول «پزشکان عقب‌افتاده» (۱۲ ردیف)').tap();
    await button(page, 'نمایش همه ۱۲ ردیف').tap();
    const download = page.waitForEvent('download');
    await button(page, 'CSV').tap();
    const file = await download;
    expect(file.suggestedFilename()).toMatch(/^پزشکان عقب.افتاده\.csv$/);
    const lines = (await readFile(await file.path(), 'utf8')).split('\r\n');
    expect(lines).toHaveLength(13);
    expect(lines[2]).toContain('"گفت: ""بعد از تعطیلات""","91"');
    expect(lines[3]).toContain('"\'=1+1"');
  });

/** What the browser's file store holds of the assistant. */
async function keptTexts(): Promise<string> {
  const texts: string[] = [];
  const read = async (folder: FileSystemDirectoryHandle) => {
    for await (const entry of folder.values())
      if (entry.kind === 'directory') await read(entry as FileSystemDirectoryHandle);
      else if (entry.name.startsWith('taken-'))
        texts.push(await (await (entry as FileSystemFileHandle).getFile()).text());
  };
  await read(await navigator.storage.getDirectory());
  return texts.join();
}

test('a rep takes an offered follow-up, which then is not offered again', async ({ page }) => {
  await signIn(page, 'rep');
  await page.goto('/chat?customer=doctor:5');
  await button(page, 'برای ویزیت بعدی چه برنامه‌ای داشته باشم؟').tap();
  await button(page, 'پیگیری: ارسال مقاله').tap();
  const taken = page.getByText(/^✓ دکتر .+ به پیگیری‌ها اضافه شد/);
  await taken.waitFor();
  // a page that is reloaded at once would take the write with it
  await expect.poll(() => page.evaluate(keptTexts)).toContain('به پیگیری‌ها اضافه شد');
  await page.reload();
  await taken.waitFor();
  await expect(button(page, 'پیگیری: ارسال مقاله')).toBeHidden();
});

test('an answer that is still coming when the user leaves is there when they come back', async ({ page }) => {
  await openAssistant(page, 'rep');
  await ask(page, 'این ماه چند ویزیت داشتم؟');
  await page.getByText('در حال بررسی داده‌ها').waitFor();
  await page.goBack();
  await page
    .getByRole('link')
    .filter({ hasText: /دستیار هوشمند/ })
    .tap();
  await page.getByText(/^در ۳۰ روز اخیر .* ویزیت ثبت شده است/).waitFor();
  await expect(page.getByText('این ماه چند ویزیت داشتم؟')).toHaveCount(1);
});

test('a manager takes an offered visit, and asks about one rep in a conversation apart', async ({ page }) => {
  await openAssistant(page, 'field');
  await ask(page, 'برای فردا چه برنامه‌ای پیشنهاد می‌کنی؟');
  await button(page, ': فردا').tap();
  await page.getByText(/^✓ .+ به برنامه اضافه شد/).waitFor();

  await page.getByRole('tab', { name: 'مدرپ' }).tap();
  await button(page, 'انتخاب مدرپ…').tap();
  await button(page, 'مریم یزدانی').tap();
  await page.getByText('هنوز پرسشی نپرسیده‌اید').waitFor();
  await expect(page.getByRole('heading', { name: 'مریم یزدانی' })).toBeVisible();
  await page.getByRole('tab', { name: 'کل تیم' }).tap();
  await page.getByText('برای فردا چه برنامه‌ای').waitFor();
});

test('an answer that was lost on its way takes the place of its failure, and nothing shows twice', async ({
  page,
}) => {
  await openAssistant(page, 'rep');
  await ask(page, 'اگر خط قطع شود؟');
  await page.getByText('به سرور دسترسی نیست').waitFor();
  await page.getByText('این پاسخ در راه گم شد').waitFor({ timeout: 45_000 });
  await expect(page.getByText('اگر خط قطع شود؟')).toHaveCount(1);
  await expect(button(page, 'دوباره بپرس')).toBeHidden();
});

test('a question stays in sight, and can be stopped, while the history fails', async ({ page, server }) => {
  await signIn(page, 'rep');
  server.fault({ path: '/chat', method: 'GET', answer: 403, body: { error: 'گفت‌وگو باز نشد.' } });
  await page.goto('/chat');
  await page.getByText('گفت‌وگو باز نشد.').waitFor();
  await ask(page, 'کمی صبر کن');
  await button(page, 'توقف').tap();
  await page.getByText('پاسخ متوقف شد').waitFor();
});

test('a long answer is shown from its question on; the end is one tap away', async ({ page }) => {
  await openAssistant(page, 'rep');
  await ask(page, 'یک گزارش کامل بنویس');
  await page.getByText('شهریور:').waitFor({ state: 'attached' });
  await expect(page.getByText('فروردین:')).toBeInViewport();
  await expect(page.getByText('یک گزارش کامل بنویس')).toBeInViewport();
  await button(page, 'رفتن به آخر گفت‌وگو').tap();
  await expect(page.getByText('خلاصه‌اش چیست؟')).toBeInViewport();
  await expect(button(page, 'رفتن به آخر گفت‌وگو')).toBeHidden();
});

test('a long conversation opens at its end, and stays there when the older part is drawn', async ({
  page,
  server,
}) => {
  const turns = Array.from({ length: 40 }, (_, place) => [
    { id: 2 * place + 1, role: 'user', text: `پرسش ${place + 1}` },
    { id: 2 * place + 2, role: 'assistant', text: 'خط اول\nخط دوم\nخط سوم' },
  ]).flat();
  await signIn(page, 'rep');
  server.fault({ path: '/chat', method: 'GET', answer: 200, body: { turns } });
  await page.goto('/chat');
  await page.getByText('پرسش 1', { exact: true }).waitFor({ state: 'attached' });
  await expect(page.getByText('پرسش 40', { exact: true })).toBeInViewport();
  await expect(button(page, 'رفتن به آخر گفت‌وگو')).toBeHidden();
});
