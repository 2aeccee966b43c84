import type { Page } from '@playwright/test';
import { adminMenu } from '@/shell/more/adminMenu';
import type { NavGroup } from '@/shell/more/NavItem';
import { repMenu } from '@/shell/more/repMenu';
import { makeLines } from '../dev-server/company/people/people';
import { expect, signIn, test, typeSignIn } from './fixtures';

const openMenu = (page: Page) => page.getByRole('tab', { name: 'بیشتر' }).tap();

const row = (page: Page, label: string) =>
  page.getByRole('link').filter({ has: page.getByText(label, { exact: true }) });

const menus: [who: string, menu: NavGroup[]][] = [
  ['rep', repMenu()],
  // his manager has handed him oversight work
  ['rep2', repMenu({ approvals: 3 }).slice(0, 1)],
  ['manager', adminMenu('manager', { lines: makeLines().filter(({ name }) => name !== 'Derma') })],
  ['admin', adminMenu('admin').filter(({ title }) => title === 'پیکربندی')],
];

for (const [who, menu] of menus)
  test(`every entry in the menu of ${who} opens its page`, async ({ page }) => {
    test.slow();
    await signIn(page, who);
    await page.goto('/');
    await openMenu(page);
    for (const { href, label } of menu.flatMap(({ items }) => items)) {
      await row(page, label).tap();
      await expect(page).toHaveURL(String(href));
      await expect(page.getByText('این صفحه پیدا نشد')).toBeHidden();
      await page.goBack();
      await openMenu(page);
    }
  });

test('a manager sees what waits for him, and signs out from the menu', async ({ page }) => {
  await signIn(page, 'manager');
  await page.goto('/');
  await openMenu(page);
  await expect(row(page, 'صف تأیید')).toContainText(/[۱-۹]/);
  const signOut = page.getByRole('button', { name: 'خروج' });
  const question = page.getByRole('dialog');
  await signOut.tap();
  await expect(question).toContainText('از حساب این دستگاه خارج می‌شوید.');
  await question.getByRole('button', { name: 'انصراف' }).tap();
  await expect(question).toBeHidden();
  await signOut.tap();
  await question.getByRole('button', { name: 'خروج' }).tap();
  await expect(page.getByLabel('نام کاربری')).toBeVisible();
});

test('the guide videos open in the browser, once there are any', async ({ page, context, server }) => {
  const guide = page.getByRole('button', { name: 'راهنمای ویدیویی' });
  await signIn(page, 'rep');
  await page.goto('/');
  await openMenu(page);
  const opened = context.waitForEvent('page');
  await guide.tap();
  await expect(await opened).toHaveURL('/videos');

  server.fault({ path: '/videos/link', answer: 500 });
  await guide.tap();
  await expect(page.getByText('راهنمای ویدیویی باز نشد. اتصال را بررسی کنید.')).toBeVisible();

  await server.reset('empty');
  await typeSignIn(page, 'rep');
  await openMenu(page);
  await guide.tap();
  await expect(page.getByText('ویدیو‌های راهنما هنوز منتشر نشده‌اند.')).toBeVisible();
});

test('a rep has reminders until he switches them off or signs out', async ({ page }) => {
  const reminders = () =>
    page.evaluate(() =>
      JSON.parse(localStorage.getItem('notices') ?? '[]').map((notice: { id: string }) => notice.id),
    );
  await signIn(page, 'rep');
  await page.goto('/');
  await expect.poll(reminders).toHaveLength(10);
  expect(await reminders()).toContain('kivos.reminder.plan.7');

  await openMenu(page);
  const toggle = page.getByRole('switch', { name: 'یادآوری‌ها' });
  await toggle.tap();
  await expect.poll(reminders).toEqual([]);
  await toggle.tap();
  await expect.poll(reminders).toHaveLength(10);

  await page.getByRole('button', { name: 'خروج از حساب' }).tap();
  await page.getByRole('dialog').getByRole('button', { name: 'خروج' }).tap();
  await expect(page.getByLabel('نام کاربری')).toBeVisible();
  await expect.poll(reminders).toEqual([]);
});
