import type { Browser, Page } from '@playwright/test';
import { button, expect, personBy, sheet, signIn, test, yes } from './fixtures';

/** The password that an answer tells, just as it stands there. */
async function shownPassword(page: Page): Promise<string> {
  return passwordLine(page).innerText();
}

/** What stands below the message that tells of it. */
const passwordLine = (page: Page) =>
  sheet(page)
    .getByText(/رمز (عبور|تازه):$/)
    .locator('xpath=following-sibling::*[1]');

/** Signs in on another phone, as somebody who was just told the password. */
async function signInElsewhere(browser: Browser, baseURL: string, username: string, password: string) {
  const context = await browser.newContext({
    baseURL,
    hasTouch: true,
    viewport: { width: 390, height: 800 },
  });
  const phone = await context.newPage();
  await phone.goto('/');
  await phone.getByLabel('نام کاربری').fill(username);
  await phone.getByLabel('رمز عبور').fill(password);
  await button(phone, 'ورود').tap();
  await phone.getByRole('tab', { name: 'بیشتر' }).waitFor();
  return phone;
}

test('a new manager signs in with the password that was shown once', async ({ page, browser, server }) => {
  await signIn(page, 'admin');
  await page.goto('/admin/lines');
  await button(page, 'مدیر تازه').tap();
  await sheet(page).getByLabel('نام', { exact: true }).fill('کتایون رهنما');
  await sheet(page).getByLabel('نام کاربری').fill('Manager');
  await sheet(page).getByRole('button', { name: 'Derma' }).tap();
  // a refusal is seen, however long the form is
  await page.setViewportSize({ width: 320, height: 560 });
  await button(page, 'تعریف مدیر').tap();
  await expect(page.getByText('نام کاربری manager گرفته شده است.')).toBeInViewport();
  await sheet(page).getByLabel('نام کاربری').fill('Katayoun');
  await button(page, 'تعریف مدیر').tap();
  const password = await shownPassword(page);
  await sheet(page).getByRole('button', { name: 'بستن' }).last().tap();
  await expect(page.getByText('کتایون رهنما').first()).toBeVisible();

  const phone = await signInElsewhere(browser, server.address, 'katayoun', password);
  await phone.goto('/admin/reps');
  await expect(button(phone, /^مریم یزدانی: /)).toBeVisible();
  await phone.close();
});

test('a reset signs the rep out, and its password is seen whatever the admin taps', async ({
  page,
  browser,
  server,
}) => {
  const old = personBy(server, 'rep').password;
  const phone = await signInElsewhere(browser, server.address, 'rep', old);
  await signIn(page, 'manager');
  await page.goto(`/admin/rep/${personBy(server, 'rep').id}`);
  await button(page, 'بازنشانی رمز').tap();
  server.fault({ path: '/admin/reps', method: 'POST', delay: 1500 });
  await yes(page, 'بازنشانی رمز');
  await yes(page, 'بازنشانی');
  await expect(sheet(page).getByRole('button', { name: 'بازنشانی رمز' })).toBeDisabled();
  // he taps on while he waits, and once more when the password is already there
  await page.keyboard.press('Escape');
  await sheet(page)
    .getByText(/رمز تازه:$/)
    .waitFor();
  await page.keyboard.press('Escape');
  const password = await shownPassword(page);
  await sheet(page).getByRole('button', { name: 'بستن' }).last().tap();
  expect(password).toBe(personBy(server, 'rep').password);

  await phone.getByRole('tab', { name: 'مشتریان' }).tap();
  await phone.getByLabel('رمز عبور').waitFor();
  await phone.close();
  await (await signInElsewhere(browser, server.address, 'rep', password)).close();
});

test('a new password is drawn in the order in which it is typed', async ({ page, server }) => {
  await signIn(page, 'manager');
  await page.goto(`/admin/rep/${personBy(server, 'rep').id}`);
  for (const password of ['123456+9F02', '-fK9a2xy', '(12)-34']) {
    await page.route('**/password', (route) =>
      route.fulfill({ json: { message: `رمز عوض شد. رمز تازه: ${password}` } }),
    );
    await button(page, 'بازنشانی رمز').tap();
    await yes(page, 'بازنشانی رمز');
    await yes(page, 'بازنشانی');
    await sheet(page).getByText('رمز تازه:').waitFor();
    const places = await sheet(page).evaluate((drawn, wanted) => {
      const texts = document.createTreeWalker(drawn, NodeFilter.SHOW_TEXT);
      while (texts.nextNode()) {
        const from = (texts.currentNode as Text).data.indexOf(wanted);
        if (from < 0) continue;
        return Array.from(wanted, (_, at) => {
          const range = document.createRange();
          range.setStart(texts.currentNode, from + at);
          range.setEnd(texts.currentNode, from + at + 1);
          return range.getBoundingClientRect().left;
        });
      }
      return [];
    }, password);
    expect(places).toHaveLength(password.length);
    expect(places).toEqual([...places].sort((one, two) => one - two));
    await sheet(page).getByRole('button', { name: 'بستن' }).last().tap();
    await expect(page.getByRole('dialog')).toHaveCount(0);
  }
});

test('a manager gets field work and a line for it', async ({ page, server }) => {
  await signIn(page, 'admin');
  await page.goto('/admin/lines');
  const unset = page.getByText('لاین مدرپ تعیین نشده');
  await expect(unset).toHaveCount(1);
  await page.getByRole('switch', { name: 'کار میدانی' }).nth(3).tap();
  await yes(page, 'روشن شود');
  await expect(unset).toHaveCount(2);
  await button(page, 'اهداف، لاین و پزشکان').nth(1).tap();
  await expect(page).toHaveURL(`/admin/rep/${personBy(server, 'manager3').id}`);
  await button(page, 'اهداف و تنظیمات').tap();
  await button(page, /^لاین/).tap();
  await sheet(page).getByText('CNS', { exact: true }).tap();
  await yes(page, 'ذخیره');
  await expect(page.getByText(/CNS\W+\|/)).toBeVisible();
  await page.goBack();
  await expect(page.getByText('لاین مدرپ: CNS')).toBeVisible();
  await expect(unset).toHaveCount(1);
});

test('two lines that look alike become one, once the admin is sure', async ({ page, server }) => {
  await signIn(page, 'admin');
  await page.goto('/admin/lines');
  const { company } = server;
  const merge = async () => {
    await button(page, 'ادغام').nth(4).tap();
    await expect(sheet(page).getByText(/لاین «WomenHealth» در لاینی/)).toBeVisible();
    await button(page, /^ادغام در/).tap();
    await sheet(page).getByText('Women Health', { exact: true }).tap();
    await yes(page, 'ادغام');
    await expect(sheet(page).getByText(/برگشت ندارد/)).toBeVisible();
  };
  await merge();
  await yes(page, 'انصراف');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  expect(company.lines.map(({ name }) => name)).toContain('WomenHealth');
  await merge();
  server.fault({ path: '/admin/lines/5/merge', answer: 'lost' });
  await yes(page, 'ادغام');
  await expect(page.getByText(/ثبت شده است/)).toBeVisible();
  await expect(page.getByText('نام مشابه')).toHaveCount(0);
  expect(company.lines.map(({ name }) => name)).not.toContain('WomenHealth');
  expect(personBy(server, 'rep21').line?.name).toBe('Women Health');
  expect(company.lines.find(({ id }) => id === 4)?.products).toEqual(['Ostelin D3']);
});

test('a line’s visits per grade are the admin’s once they are locked', async ({ page }) => {
  await signIn(page, 'admin');
  await page.goto('/admin/line/1');
  await page.getByLabel('A', { exact: true }).fill('۲٫۵');
  // what is typed beside it survives a save that reads the page again
  await page.getByLabel('ظرفیت ماهانه ویزیت').fill('110');
  await button(page, 'ذخیره').first().tap();
  await expect(page.getByText('ظرفیت لاین ذخیره شد.')).toBeVisible();
  await expect(page.getByLabel('A', { exact: true })).toHaveValue('۲٫۵');
  await button(page, 'ذخیره').nth(1).tap();
  await expect(page.getByText('عدد‌های لاین ذخیره شد.')).toBeVisible();
  await button(page, 'قفل برای مدیر لاین').tap();
  await expect(page.getByText('قفل ادمین')).toBeVisible();

  await signIn(page, 'manager');
  await page.goto('/admin/line/1');
  await expect(page.getByText(/ادمین این عدد‌ها را قفل کرده است/)).toBeVisible();
  await expect(page.getByLabel('A', { exact: true })).toHaveValue('۲٫۵');
  await expect(page.getByLabel('A', { exact: true })).not.toBeEditable();
  await expect(page.getByLabel('ظرفیت ماهانه ویزیت')).toHaveValue('۱۱۰');
});
