import type { Page } from '@playwright/test';
import { expect, signIn, test } from './fixtures';

async function download(page: Page): Promise<string> {
  const file = page.waitForEvent('download');
  await page.getByRole('button', { name: 'دریافت فایل' }).tap();
  return (await file).suggestedFilename();
}

test('everybody takes home the right month', async ({ page, server }) => {
  const last = () => server.arrived('/reports/month.xlsx').at(-1);
  const idOf = (username: string) => server.company.people.find((one) => one.username === username)?.id;

  await signIn(page, 'manager');
  await page.goto('/reports');
  const name = await download(page);
  expect(name).toMatch(/^zelvan-\d{4}-\d\d-team\.xlsx$/);
  const month = name.slice(7, 14);
  expect(last()?.query).toEqual({ month });

  await page.getByRole('button', { name: /^ماه: / }).tap();
  await page
    .getByRole('button', { name: /^آذر|^آبان|^مهر/ })
    .first()
    .tap();
  await page.getByRole('button', { name: 'مدرپ: کل تیم' }).tap();
  await page.getByRole('button', { name: /پویا شریفی/ }).tap();
  await expect(page.getByText('پویا شریفی | ماه جاری تا امروز حساب می‌شود.')).toBeVisible();
  expect(await download(page)).toMatch(new RegExp(`-${idOf('rep5')}\\.xlsx$`));
  expect(last()?.query).toEqual({ month: expect.not.stringMatching(month), rep: idOf('rep5') });
});

test('a rep, and a manager who works as one, get their own month', async ({ page, server }) => {
  for (const [who, mode] of [
    ['rep', 'manager'],
    ['field', 'rep'],
  ] as const) {
    await signIn(page, who);
    await page.evaluate((chosen) => localStorage.setItem('secure:zelvan.mode', chosen), mode);
    await page.goto('/reports');
    const person = server.company.people.find(({ username }) => username === who);
    await expect(page.getByText(`${person?.name} | ماه جاری تا امروز حساب می‌شود.`)).toBeVisible();
    await expect(page.getByRole('button', { name: /^مدرپ: / })).toHaveCount(0);
    expect(await download(page)).toMatch(new RegExp(`-${person?.id}\\.xlsx$`));
    const sent = server.arrived('/reports/month.xlsx').at(-1);
    expect(sent).toMatchObject({ username: who, asRep: mode === 'rep' });
    expect(Object.keys(sent?.query ?? {})).toEqual(['month']);
  }
});
