import { expect, signIn, test } from './fixtures';

test('rules that a colleague has written meanwhile stay; managers only read them', async ({
  page,
  server,
  browser,
  baseURL,
}) => {
  await signIn(page, 'admin');
  await page.goto('/admin/ai-rules');
  const field = page.getByLabel('قواعد تکمیلی شرکت');
  const save = page.getByRole('button', { name: 'ذخیره قواعد' });
  await field.fill(`  اول  \n\n${'الف'.repeat(110)}\nسوم`);
  await expect(page.getByText('قاعده ۲ بیش از ۳۰۰ نویسه است؛ بقیه آن ذخیره نمی‌شود.')).toBeVisible();

  server.company.aiRules = { ...server.company.aiRules, rules: ['قاعده همکار'], by: '122' };
  await save.tap();
  await expect(page.getByText(/آنچه همکارتان .* هم ماند/)).toBeVisible();
  await expect(field).toHaveValue(`قاعده همکار\nاول\n${'الف'.repeat(100)}\nسوم`);
  await expect(save).toBeDisabled();
  // nothing is unsaved any more
  await field.fill('تازه');
  await save.tap();
  await expect(page.getByText('نسخه ۱۶')).toBeVisible();
  await page.getByRole('link', { name: /گفت‌وگوهای دستیار/ }).tap();
  await expect(page).toHaveURL('/admin/assistant');

  const other = await (await browser.newContext({ baseURL })).newPage();
  await signIn(other, 'manager');
  await other.goto('/admin/ai-rules');
  await expect(other.getByText('تازه', { exact: true })).toBeVisible();
  await expect(other.getByText(/ویرایش این قواعد با ادمین است/)).toBeVisible();
  await expect(other.getByRole('textbox')).toHaveCount(0);
});

test('a rule that is corrected after a lost answer stands there once', async ({ page, server }) => {
  server.company.aiRules = { ...server.company.aiRules, rules: ['اول'] };
  await signIn(page, 'admin');
  await page.goto('/admin/ai-rules');
  const field = page.getByLabel('قواعد تکمیلی شرکت');
  const save = page.getByRole('button', { name: 'ذخیره قواعد' });
  await field.fill('اول\nدوم با غلت');
  server.fault({ path: '/admin/settings/rules', answer: 'lost' });
  // the look before the save goes through, the page isn't read again
  server.fault({ path: '/admin/ai-rules', delay: 1, times: 1 });
  server.fault({ path: '/admin/ai-rules', answer: 503 });
  await save.tap();
  await expect.poll(() => server.company.aiRules.rules).toHaveLength(2);
  await expect(save).toBeEnabled();
  await field.fill('اول\nدوم بی غلط');
  server.clearFaults();
  await save.tap();
  await expect.poll(() => server.company.aiRules.rules).toEqual(['اول', 'دوم بی غلط']);
});
