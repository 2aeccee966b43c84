import type { Page } from '@playwright/test';
import { addDays, isoDay, jdate } from '@/core/format';
import type { DevServer } from '../dev-server/server';
import { button, expect, signIn, test } from './fixtures';

const today = isoDay();
const tomorrow = addDays(today, 1);

const mapOf = (page: Page) => page.frameLocator('iframe');
/** Doctors nearby who can still be added. */
const free = (page: Page) => page.getByRole('group').filter({ has: button(page, 'افزودن به برنامه') });

const added = ({ arrived }: DevServer) =>
  arrived('/plans')
    .filter(({ method }) => method === 'POST')
    .map(({ body }) => body as { customer: string; date: string; rep?: string });

async function searchNear(page: Page) {
  await button(page, 'پزشکان نزدیک من').tap();
  await expect(page.getByText(/^موقعیت دستگاه در دسترس نبود/)).toBeVisible();
  await expect(free(page).first()).toBeVisible();
}

test.beforeEach(({ context }) => context.clearPermissions());

test('without pictures and a location a rep adds two doctors to the day, each once', async ({
  page,
  server,
}) => {
  const strange = '<img src=x onerror=alert(1)>';
  for (const one of server.company.customers)
    if (one.type === 'doctor' && one.targets.length > 0) one.name = `${strange} ${one.id}`;
  await signIn(page, 'rep');
  server.fault({ path: '/tiles', answer: 500 });
  await page.goto('/map');
  const noPictures = mapOf(page).getByText(/^تصویر نقشه نرسیده است/);
  await expect(noPictures).toBeVisible();
  await searchNear(page);
  const names = await free(page).evaluateAll((all) => all.slice(0, 2).map((one) => one.ariaLabel ?? ''));
  const [first = '', second = ''] = names;
  const row = (name: string) => page.getByRole('group', { name, exact: true });

  // the map is slow to tell what became of it, so the second taps come while it isn't known
  server.fault({ path: '/map', delay: 500, times: 2 });
  await row(first).getByRole('button').first().tap();
  await expect(mapOf(page).locator('.leaflet-popup')).toContainText(first);
  await mapOf(page).getByRole('button', { name: 'افزودن به برنامه' }).dblclick();
  await expect(row(first).getByLabel('افزودن به برنامه')).toBeDisabled();
  await row(second).getByLabel('افزودن به برنامه').dblclick();
  await expect(mapOf(page).getByText('✓ در برنامه')).toBeVisible();
  for (const name of names) await expect(row(name).getByText('در برنامه', { exact: true })).toBeVisible();
  expect(added(server)).toHaveLength(2);
  expect(new Set(added(server).map(({ customer }) => customer)).size).toBe(2);

  server.clearFaults();
  await button(page, 'روز بعد').tap();
  await expect(page.getByRole('heading', { name: jdate(tomorrow, true) })).toBeVisible();
  for (const name of names) await expect(row(name).getByLabel('افزودن به برنامه')).toBeEnabled();
  await expect(noPictures).toBeHidden();
});

test('a manager changes reps over a slow line, and no tap reaches the wrong plan', async ({
  page,
  server,
}) => {
  await signIn(page, 'manager');
  await page.goto('/map');
  await expect(page.getByText('نقشه سارا احمدی')).toBeVisible();
  await searchNear(page);
  await free(page).first().getByRole('button').first().tap();
  const addHere = mapOf(page).getByRole('button', { name: 'افزودن به برنامه' });
  await expect(addHere).toBeVisible();

  server.fault({ path: '/map', delay: 1000, times: 1 });
  await page.getByRole('button', { name: /سارا احمدی/ }).tap();
  await page.getByRole('button', { name: /امیرحسین قاسمی/ }).tap();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(addHere).toBeHidden();
  await expect(free(page)).toHaveCount(0);
  await expect(page.getByText('نقشه امیرحسین قاسمی')).toBeVisible();
  // a tap in the page that was on its way all the time
  const late = page.frames()[1]?.evaluate((day) => {
    const { tell } = window as unknown as { tell: (message: object) => Promise<unknown> };
    return tell({ call: 'add', customer: 'doctor:1', fitKey: `105|${day}` });
  }, today);
  await expect(late).rejects.toThrow('another plan');
  expect(added(server)).toEqual([]);

  // the answer is lost, and the doctor is there all the same
  server.fault({ path: '/plans', answer: 'lost', times: 1 });
  const name = await free(page).first().getAttribute('aria-label');
  const row = page.getByRole('group', { name: String(name), exact: true }).first();
  await row.getByLabel('افزودن به برنامه').tap();
  await expect(row.getByText('در برنامه', { exact: true })).toBeVisible();
  expect(added(server)).toMatchObject([{ date: today, rep: '106' }]);
});

test('on a small phone the map begins in the upper half', async ({ page }) => {
  await page.setViewportSize({ width: 320, height: 640 });
  for (const who of ['rep', 'manager']) {
    await signIn(page, who);
    await page.goto('/map');
    await page.getByText(/موقعیت ندارد و روی نقشه نیست/).waitFor();
    const { y = 640 } = (await page.locator('iframe').boundingBox()) ?? {};
    expect(y, who).toBeLessThan(320);
  }
});
