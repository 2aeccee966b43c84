import { button, expect, sheet, signIn, test, yes } from './fixtures';

test('a new message reaches the visit form, and one that is switched off leaves it', async ({
  page,
  server,
}) => {
  await signIn(page, 'manager');
  await page.goto('/admin/products');
  await button(page, 'پیام جدید').tap();
  await page.getByLabel('متن', { exact: true }).fill('  یک قرص در روز بس است. ');
  server.fault({ path: '/admin/messages', answer: 'lost', times: 1 });
  await yes(page, 'ذخیره');
  await expect(page.getByText(/^ثبت شده است/)).toBeVisible();
  await expect(page.getByText('یک قرص در روز بس است.', { exact: true })).toHaveCount(1);

  const message = page.getByText('در بیماران دیابتی هم به همان اندازه مؤثر است.');
  const texts = async () => {
    const { token } = await (
      await page.request.post('/api/v1/auth/login', {
        data: { username: 'rep', password: 'zelvan-1405', device: 'Browser' },
      })
    ).json();
    const headers = { Authorization: `Bearer ${token}` };
    const form = await page.request.get('/api/v1/visit-form?ctype=doctor&cid=1', { headers });
    return JSON.stringify((await form.json()).msg_texts);
  };
  expect(await texts()).toContain('یک قرص در روز بس است.');

  // no answer: what stands on the server is what is told
  await message.waitFor();
  server.fault({ path: '/admin/messages', answer: 'lost', times: 1 });
  await button(page, 'غیرفعال کردن').nth(1).tap();
  await yes(page, 'غیرفعال کردن');
  await expect(page.getByText('پیام غیرفعال شد.')).toBeVisible();
  await expect(button(page, 'فعال کردن')).toHaveCount(1);
  expect(await texts()).not.toContain('در بیماران دیابتی');

  // a colleague was quicker: the tap doesn't turn the message round once more
  const stored = server.company.productMessages.find(({ text }) => text.startsWith('در بیماران دیابتی'));
  if (stored) stored.active = true;
  await button(page, 'فعال کردن').tap();
  await expect(page.getByText('پیام فعال شد.')).toBeVisible();
  await expect(button(page, 'فعال کردن')).toHaveCount(0);
  expect(stored?.active).toBe(true);
});

test('a message to a group reaches each rep once, though the answer is lost', async ({ page, server }) => {
  await signIn(page, 'manager');
  await page.goto('/admin/broadcast');
  await button(page, 'لاین').tap();
  const sent = page.waitForRequest(
    (request) => request.method() === 'POST' && /broadcast$/.test(request.url()),
  );
  await page.getByRole('checkbox', { name: /Cardio/ }).tap();
  await sheet(page).getByRole('button', { name: 'بستن' }).last().tap();
  await page.getByLabel('متن پیام').fill('جلسه فردا ساعت ۱۰ است.');
  server.fault({ path: '/admin/broadcast', method: 'POST', answer: 'lost', times: 1 });
  await button(page, 'ارسال به ۶ مدرپ').tap();
  // one of the line isn't in the list of reps any more: the server decides about him
  expect((await sent).postDataJSON().reps).toHaveLength(7);
  await expect(page.getByText(/^ثبت شده است/)).toBeVisible();
  await expect(page.getByText(/۶ گیرنده/)).toBeVisible();
  await expect(page.getByLabel('متن پیام')).toHaveValue('');
  const got = server.company.notifications.filter(({ body }) => body === 'جلسه فردا ساعت ۱۰ است.');
  expect(got).toHaveLength(6);
  expect(new Set(got.map(({ personId }) => personId)).size).toBe(6);
});

test('a record is mended from its list; a usage period that fails leaves the rest', async ({
  page,
  server,
}) => {
  await signIn(page, 'admin');
  await page.goto('/admin/settings');
  await page.getByText('مصرف هوش مصنوعی').waitFor();
  server.fault({ path: '/admin/settings', answer: 422, body: { error: 'نشد' }, times: 1 });
  await page.getByRole('tab', { name: '۳۰ روز' }).tap();
  await expect(page.getByText('پیدا نشد.')).toBeVisible();
  await expect(page.getByText('منبع ویزیت‌ها')).toBeVisible();
  await page.getByRole('tab', { name: 'امروز' }).tap();
  await expect(page.getByText('در این بازه درخواستی ثبت نشده است.')).toBeVisible();

  await page.getByRole('tab', { name: 'داده', exact: true }).tap();
  await page.getByText('مدرپ‌های ناقص').tap();
  const unfinished = page.getByRole('link', { name: 'نیلوفر راد لاین ندارد' });
  await unfinished.tap();
  await button(page, 'اهداف و تنظیمات').tap();
  await button(page, /^لاین/).tap();
  await sheet(page).getByText('Derma', { exact: true }).tap();
  await yes(page, 'ذخیره');
  await expect(page.getByText(/Derma ·/)).toBeVisible();
  await page.goBack();
  await expect(page.getByText(/^[۰-۹]+ مورد/)).toBeVisible();
  await expect(unfinished).toHaveCount(0);
});
