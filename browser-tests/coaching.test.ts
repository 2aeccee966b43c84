import { button, expect, signIn, test } from './fixtures';

test('a manager looks at one rep beside the team, and sorts the evaluations by a dimension', async ({
  page,
  server,
}) => {
  await signIn(page, 'manager');
  await page.goto('/coaching');
  await button(page, 'مدرپ: همه تیم').tap();
  await button(page, 'سارا احمدی').last().tap();
  await page.getByText('امتیاز سارا احمدی').waitFor();
  await page
    .getByText(/^میانگین تیم/)
    .first()
    .waitFor();
  await expect(page.getByText('تحلیل هوشمند ارزیابی‌ها')).toBeHidden();

  await button(page, /^موجودی و سفارش: /).tap();
  const scores = page.getByText(/^«موجودی و سفارش»: /);
  // her latest evaluation, on a doctor's form, has no such dimension
  await expect(scores.first()).toContainText('٪');
  await expect(scores.last()).toContainText('در این فرم نیست');

  await page.getByRole('link', { name: 'ترتیب تاریخ' }).tap();
  await expect(scores.first()).toBeHidden();
  await page.getByRole('link', { name: 'همه تیم' }).tap();
  await page.getByText('امتیاز تیم').waitFor();

  // one who can't be shown takes neither the choice of another nor the way back
  server.fault({ path: '/coaching', answer: 404, body: { error: 'این مدرپ پیدا نشد.' }, times: 1 });
  await button(page, 'مدرپ: همه تیم').tap();
  await button(page, 'الهام نوروزی').last().tap();
  await page.getByText('این مدرپ پیدا نشد.').waitFor();
  await expect(page.getByText('امتیاز تیم')).toBeHidden();
  await button(page, 'مدرپ: الهام نوروزی').tap();
  await button(page, 'سارا احمدی').last().tap();
  await page.getByText('امتیاز سارا احمدی').waitFor();
});

test('the AI reads the team’s evaluations when it is asked, and again after a failure', async ({
  page,
  server,
}) => {
  server.fault({ path: '/admin/coaching-ai', answer: 502, body: { error: 'Bad Gateway' }, times: 1 });
  await signIn(page, 'manager');
  await page.goto('/coaching');
  await button(page, 'تولید تحلیل').tap();
  await page.getByText('تحلیل هوشمند در دسترس نیست. لطفاً دوباره تلاش کنید.').waitFor();
  await button(page, 'تولید تحلیل').tap();
  await page.getByText('دابل ویزیت به‌زودی').waitFor();
  await expect(page.getByText('پرسش درباره این تحلیل')).toBeVisible();
  await expect(button(page, 'تحلیل تازه')).toBeEnabled();
});
