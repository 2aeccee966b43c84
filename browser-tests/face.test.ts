import { expect, signIn, test } from './fixtures';

test.use({ permissions: ['geolocation', 'camera'] });

test('a face check passes after one more movement; one that is stopped changes nothing', async ({
  page,
  server,
}) => {
  server.company.face = 'moves';
  await signIn(page, 'rep');
  await page.goto('/face');
  await expect(page.getByText('بدون تصویر مرجع')).toBeVisible();
  await page.getByRole('button', { name: 'ثبت چهره' }).tap();
  await expect(page.getByText('یک حرکت دیگر لازم است؛ سر را آرام بچرخانید.')).toBeVisible();
  await expect(page.getByText('چهره شما به‌عنوان تصویر مرجع ثبت شد.')).toBeVisible();
  await expect(page.getByText('تصویر مرجع ثبت شده')).toBeVisible();
  await expect(page.getByText('نیاز به حرکت')).toBeVisible();

  await page.getByRole('button', { name: 'شروع' }).tap();
  await page.getByRole('button', { name: 'انصراف' }).tap();
  await expect(page.getByText('چهره شما به‌عنوان تصویر مرجع ثبت شد.')).toBeVisible();
});
