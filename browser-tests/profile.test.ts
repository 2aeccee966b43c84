import { expect, PASSWORD, signIn, test } from './fixtures';

test('a rep signs out a device that he no longer has', async ({ page, request }) => {
  const login = { username: 'rep', password: PASSWORD, device: 'Old phone' };
  const { token } = await (await request.post('/api/v1/auth/login', { data: login })).json();
  const seen = () => request.get('/api/v1/me', { headers: { authorization: `Bearer ${token}` } });
  expect((await seen()).status()).toBe(200);

  await signIn(page, 'rep');
  await page.goto('/profile');
  const name = page.getByText('Old phone');
  const revoke = page.getByRole('button', { name: 'لغو دسترسی' });
  await expect(name).toBeVisible();
  await expect(page.getByText(/آخرین استفاده امروز/)).toHaveCount(2);
  // the newest stands first: this browser, then the old phone
  await revoke.nth(1).tap();
  const question = page.getByRole('dialog');
  await expect(question).toContainText('Old phone دیگر به حساب دسترسی ندارد.');
  await question.getByRole('button', { name: 'لغو دسترسی' }).tap();
  await expect(page.getByText('دسترسی این دستگاه لغو شد.')).toBeVisible();
  await expect(name).toBeHidden();
  expect((await seen()).status()).toBe(401);
});

test('of many devices the first five show', async ({ page, request }) => {
  for (let n = 0; n < 5; n += 1)
    await request.post('/api/v1/auth/login', {
      data: { username: 'rep', password: PASSWORD, device: `${n}` },
    });
  await signIn(page, 'rep');
  await page.goto('/profile');
  const rows = page.getByRole('button', { name: 'لغو دسترسی' });
  await expect(rows).toHaveCount(5);
  await page.getByRole('button', { name: /نمایش همه \([۷-۹]\)/ }).tap();
  await expect(rows).not.toHaveCount(5);
  await page.getByRole('button', { name: 'نمایش کمتر' }).tap();
  await expect(rows).toHaveCount(5);
});

test('the server decides which phone number it takes', async ({ page }) => {
  await signIn(page, 'rep');
  await page.goto('/profile');
  const number = page.getByLabel('شماره همراه');
  const save = page.getByRole('button', { name: 'ذخیره شماره' });
  await expect(number).toHaveValue(/^۰۹/);
  await expect(save).toBeDisabled();
  await number.fill('0912');
  await save.tap();
  await expect(page.getByText('شماره همراه یازده رقم دارد و با ۰۹ شروع می‌شود.')).toBeVisible();
  await expect(number).toHaveValue('۰۹۱۲');
  await number.fill('09351112233');
  await save.tap();
  await expect(page.getByText('شماره همراه ذخیره شد.')).toBeVisible();
  await expect(page.getByText('۰۹۳۵۱۱۱۲۲۳۳')).toBeVisible();
  await expect(save).toBeDisabled();
});

test('the address of the password entry opens the sheet, once', async ({ page }) => {
  await signIn(page, 'rep');
  await page.goto('/profile?pw=1');
  const sheet = page.getByRole('dialog');
  const old = sheet.getByLabel('رمز فعلی');
  const send = sheet.getByRole('button', { name: 'تغییر رمز' });
  await old.fill('guessed');
  await sheet.getByLabel('رمز تازه', { exact: true }).fill('  a-new-one');
  await expect(send).toBeDisabled();
  await sheet.getByLabel('تکرار رمز تازه').fill('a-new-one ');
  await send.tap();
  const refusal = sheet.getByText('رمز فعلی درست نیست.');
  await expect(refusal).toBeVisible();
  await old.fill(PASSWORD);
  await expect(refusal).toBeHidden();
  await send.tap();
  await expect(page.getByText('رمز عبور تغییر کرد.')).toBeVisible();
  await expect(sheet).toBeHidden();

  await page.getByRole('button', { name: 'تغییر رمز عبور' }).tap();
  await expect(old).toHaveValue('');
});

test('the chosen colours stay on this phone', async ({ page }) => {
  await signIn(page, 'manager');
  await page.goto('/profile');
  await page.getByRole('tab', { name: 'تیره' }).tap();
  await expect(page.getByText('فقط روی همین دستگاه؛ تنظیمات گوشی تغییر نمی‌کند.')).toBeVisible();
  await page.reload();
  await expect(page.getByRole('tab', { name: 'تیره' })).toHaveAttribute('aria-selected', 'true');
});
