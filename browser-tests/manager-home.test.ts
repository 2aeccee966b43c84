import { isoDay } from '@/core/format';
import { button, expect, personBy, signIn, test } from './fixtures';

test('a period without figures leaves the home in place, and another can be chosen', async ({ page }) => {
  // no planning period of this manager's line runs
  await signIn(page, 'manager2');
  await page.goto('/admin');
  await page.getByText('مدرپ‌ها در برابر هدف').waitFor();
  await page.getByRole('tab', { name: 'دوره برنامه' }).tap();
  await expect(page.getByText('اکنون دوره برنامه‌ای در جریان نیست.')).toBeVisible();
  await expect(page.getByText('مدرپ‌ها در برابر هدف')).toBeHidden();
  await expect(page.getByText('کار‌های من')).toBeVisible();
  await page.getByRole('tab', { name: 'این ماه' }).tap();
  await expect(page.getByText('مدرپ‌ها در برابر هدف')).toBeVisible();
  await expect(page.getByText(/مدرپ \|\s+این ماه$/)).toBeVisible();
});

test('what a rep does shows without a reload', async ({ page, server }) => {
  const { visits } = server.company;
  const rep = personBy(server, 'rep').id;
  const last = visits.findLast(({ ctype, rep_id }) => ctype === 'doctor' && String(rep_id) === String(rep));
  if (!last) throw new Error('nobody was visited');
  await page.clock.install();
  await signIn(page, 'manager');
  await page.goto('/admin');
  await page.getByText('رویداد‌های زنده').waitFor();
  visits.push({ ...last, id: 99_001, cid: 3, created_at: `${isoDay()}T23:59:59` });
  await page.clock.runFor(20_000);
  await page.getByRole('link', { name: /ویزیت دکتر پیمان آذرنیا را ثبت کرد/ }).tap();
  await expect(page).toHaveURL('/visit/99001');
});

test('a to-do leads to where it waits, and a summary is made at the second try', async ({ page, server }) => {
  await signIn(page, 'manager');
  await page.goto('/admin');
  server.fault({ path: '/admin/team-ai', answer: 502, body: { error: 'upstream timed out' }, times: 1 });
  await page.getByRole('button', { name: 'تولید تحلیل' }).tap();
  await page.getByText('تحلیل هوشمند در دسترس نیست. لطفاً دوباره تلاش کنید.').waitFor();
  await page.getByRole('button', { name: 'تولید تحلیل' }).tap();
  await page.getByRole('link', { name: /ویزیت/ }).first().tap();
  await page.getByRole('tab', { name: /^ویزیت‌ها ۲۱/ }).waitFor();
  // it goes on meanwhile
  await page.getByRole('tab', { name: 'تیم', exact: true }).tap();
  await expect(page.getByText('نکات کلیدی')).toBeVisible();
  await expect(page.getByRole('button', { name: 'تحلیل تازه' })).toBeVisible();
});

test('who has decisions waiting is never told that nothing waits, nor a figure that is none', async ({
  page,
}) => {
  await signIn(page, 'manager');
  await page.route('**/admin/home*', async (route) => {
    const response = await route.fetch();
    const { todo_kinds: _, ...home } = await response.json();
    // as an older server writes it
    const rows = home.rows.map((row: object) => ({ ...row, target: '0', coverage_target: '0', visits: '7' }));
    const totals = { ...home.totals, target: '0', coverage: '0.5' };
    await route.fulfill({ response, json: { ...home, rows, totals, todo: [] } });
  });
  await page.goto('/admin');
  await page.getByText('مدرپ‌ها در برابر هدف').waitFor();
  await expect(page.getByText('صف تأیید').first()).toBeVisible();
  await expect(page.getByText('کاری منتظر شما نیست.')).toHaveCount(0);
  await expect(page.getByText('۵۰٪')).toBeVisible();
  await expect(page.getByText(/NaN|∞/)).toHaveCount(0);
});

test('the open queue follows the count on its tab', async ({ page, server }) => {
  const { visits } = server.company;
  const last = visits.findLast(({ review }) => review === 'pending');
  if (!last) throw new Error('nothing waits');
  await page.clock.install();
  await signIn(page, 'manager');
  await page.goto('/admin/approvals');
  await page.getByRole('tab', { name: /^ویزیت‌ها ۲۱/ }).waitFor();
  await page.clock.runFor(5000);
  visits.push({ ...last, id: 99_001 });
  await page.clock.fastForward(61_000);
  const visitsTab = page.getByRole('tab', { name: /^ویزیت‌ها/ });
  await expect(visitsTab).toHaveText(/۲۲/);

  // the count changes by an own decision too, while the queue is on its way: nobody waits for it twice
  await visitsTab.tap();
  server.fault({ path: '/admin/approvals', delay: 1000 });
  const before = server.arrived('/admin/approvals').length;
  await button(page, 'تأیید').first().tap();
  await expect(visitsTab).toHaveText(/۲۱/);
  expect(server.arrived('/admin/approvals').length - before).toBe(2);
});

test('a note that is being typed stays in its card when a colleague decides', async ({ page, server }) => {
  await page.clock.install();
  await signIn(page, 'manager');
  await page.goto('/admin/approvals');
  await page.getByRole('tab', { name: /^ویزیت‌ها/ }).tap();
  await button(page, 'رد').first().tap();
  await page.getByPlaceholder('علت رد (الزامی)').fill('با ساعت ثبت نمی‌خواند.');
  for (const visit of server.company.visits) if (visit.review === 'pending') visit.review = 'approved';
  await page.clock.fastForward(61_000);
  await page.getByRole('tab', { name: /^ویزیت‌ها ۰/ }).waitFor();
  await page.clock.runFor(3000);
  await expect(page.getByText(/^این مورد دیگر منتظر تصمیم شما نیست/)).toBeVisible();
  await expect(page.getByText('با ساعت ثبت نمی‌خواند.')).toBeVisible();
  await button(page, 'بستن').tap();
  await expect(page.getByText('ویزیتی منتظر تأیید نیست.')).toBeVisible();
});
