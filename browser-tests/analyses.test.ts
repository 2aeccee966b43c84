import type { Page } from '@playwright/test';
import type { DevServer } from '../dev-server/server';
import { button, expect, signIn, test } from './fixtures';

const article = (page: Page) => page.getByRole('switch', { name: 'ارسال مقاله مقایسه‌ای (تا ۳ روز دیگر)' });

const followupsOf = ({ company }: DevServer, visit: number | undefined) =>
  company.followups.filter(({ visit_id }) => visit_id === visit).map(({ action }) => action);

/** The rep's visits whose analysis is ready, in the order of the list. */
const waiting = ({ company }: DevServer) =>
  company.visits
    .filter(({ analysis }) => analysis?.status === 'ready')
    .sort((one, two) => two.checkin.localeCompare(one.checkin))
    .map(({ id }) => id);

test('a rep changes one analysis and confirms the others together, just as the cards show them', async ({
  page,
  server,
}) => {
  await signIn(page, 'rep');
  await page.goto('/rep/analyses');
  await button(page, 'تأیید همه (۴)').waitFor();
  const [edited, first, second, switched] = waiting(server);

  await button(page, 'تغییر').first().tap();
  await button(page, /^پیگیری‌ها/).tap();
  await button(page, 'حذف').first().tap();
  await button(page, 'تأیید و ثبت').tap();
  await page.getByText('تحلیل تأیید و در ویزیت ثبت شد.').waitFor();
  const all = button(page, 'تأیید همه (۳)');
  await all.waitFor();
  expect(followupsOf(server, edited)).toEqual(['بردن نمونه علمی']);

  await article(page).last().tap();
  await page.context().setOffline(true);
  await all.tap();
  await button(page, 'تأیید همه').tap();
  await page.getByText('به سرور دسترسی نیست؛ اتصال اینترنت را بررسی کنید.').last().waitFor();
  await expect(article(page).last()).not.toBeChecked();
  await page.context().setOffline(false);
  await expect(all).toBeEnabled();
  await all.tap();
  await button(page, 'تأیید همه').tap();
  await page
    .getByText('تحلیل ۱ ویزیت با تغییر‌های شما تأیید و ثبت شد. تحلیل ۲ ویزیت تأیید و ثبت شد.')
    .waitFor();
  await expect(button(page, 'تأیید')).toBeHidden();
  expect(followupsOf(server, switched)).toEqual(['بردن نمونه علمی']);
  expect(followupsOf(server, first)).toHaveLength(1);
  expect(followupsOf(server, second)).toEqual(['ارسال مقاله مقایسه‌ای', 'بردن نمونه علمی']);
});

test('what a rep changes in an analysis outlasts its review time, and isn’t left without a question', async ({
  page,
  server,
}) => {
  await signIn(page, 'rep');
  await page.goto('/rep/analyses');
  await button(page, 'تأیید همه (۴)').waitFor();
  const [id] = waiting(server);
  await page.goto(`/rep/analysis?visit=${id}`);
  await button(page, /^پیگیری‌ها/).tap();
  const followup = page.getByPlaceholder('اقدام').first();
  await followup.fill('بردن مقاله');
  const { analysis } = server.company.visits.find((visit) => visit.id === id) ?? {};
  if (analysis) analysis.closes_at = '2020-01-01T10:00:00';
  await button(page, 'تأیید و ثبت').tap();
  await page.getByText('فرصت مرور این تحلیل تمام شده است').waitFor();
  await expect(followup).toHaveValue('بردن مقاله');
  await button(page, 'انصراف').tap();
  await button(page, 'کنار گذاشتن').tap();
  // from a link, the way back leads to the list as well
  await button(page, 'تأیید همه (۳)').waitFor();
});

test('a visit that was taken back is gone from the analyses beneath', async ({ page }) => {
  await signIn(page, 'rep');
  await page.goto('/rep/analyses');
  await page.getByRole('link', { name: 'ویزیت #' }).first().tap();
  await button(page, 'حذف').tap();
  await button(page, 'حذف ویزیت').tap();
  await button(page, 'تأیید همه (۳)').waitFor();
});

test('with all the others go neither a card that is on its way nor one that nobody has read', async ({
  page,
  server,
}) => {
  await signIn(page, 'rep');
  await page.goto('/rep/analyses');
  await button(page, 'تأیید همه (۴)').waitFor();
  const late = server.company.visits.find(({ id }) => id === waiting(server)[3]);
  const { analysis = null } = late ?? {};
  if (late) late.analysis = null;
  await page.reload();
  await article(page).first().tap();
  server.fault({ path: '/visits', method: 'POST', delay: 2000, times: 1 });
  await button(page, 'تأیید').first().tap();
  await button(page, 'تأیید همه (۳)').tap();
  if (late) late.analysis = analysis;
  await button(page, 'تأیید همه').tap();
  await page.getByText('در این میان تحلیل ۱ ویزیت دیگر هم آماده شده است').waitFor();
  expect(server.arrived('/rep/analyses/confirm-all')).toEqual([]);
  await button(page, 'تأیید همه').tap();
  await page.getByText('تحلیل ۳ ویزیت تأیید و ثبت شد.').waitFor();
});
