import type { Page } from '@playwright/test';
import { addDays, isoDay, weekStart } from '@/core/format';
import { addPlan } from '../dev-server/company/plans/plans';
import { expect, personBy, signIn, test } from './fixtures';

test.use({ viewport: { width: 320, height: 640 } });

/**
 * Texts that leave the box they stand in, tabs that are cut, and words that are broken in two, or from the bar or dot
 * before them.
 */
const misplaced = (page: Page) =>
  page.evaluate(() => {
    const found: string[] = [];
    for (const text of document.querySelectorAll<HTMLElement>('#root [dir=auto]')) {
      const own = text.getBoundingClientRect();
      const box = text.parentElement?.getBoundingClientRect();
      if (!box?.width || !own.width || getComputedStyle(text).position === 'absolute') continue;
      if (own.left < box.left - 1 || own.right > box.right + 1) found.push(`out: ${text.textContent}`);
      if (text.closest('[role=tab]') && text.scrollHeight > text.clientHeight + 2)
        found.push(`cut: ${text.textContent}`);
      const node = text.firstChild;
      if (!(node instanceof Text)) continue;
      for (const { index, 0: word } of node.data.matchAll(/([·|]\s+)?\S+/g)) {
        const range = document.createRange();
        range.setStart(node, index);
        range.setEnd(node, index + word.length);
        const tops = new Set([...range.getClientRects()].map(({ top }) => Math.round(top)));
        if (tops.size > 1) found.push(`broken: ${word}`);
      }
    }
    return found;
  });

const shared: [path: string, settled: string][] = [
  ['/profile', 'دستگاه‌های واردشده'],
  ['/notifications', 'آخرین اعلان‌ها'],
  ['/chat', 'از دستیار بپرسید'],
  ['/support', 'پرسش‌های رایج'],
];

for (const [who, ...own] of [
  ['rep', ['/rep/more', 'کار روزانه']],
  [
    'manager',
    ['/admin/more', 'پایش'],
    ['/admin/customers', 'در فهرست مدرپ‌های تیم شما'],
    ['/admin/eval-forms', 'سطح‌ها'],
  ],
] as [string, ...typeof shared][])
  test(`on a small phone every text of ${who} has its place`, async ({ page }) => {
    test.slow();
    await signIn(page, who);
    for (const [path, settled] of [...own, ...shared]) {
      await page.goto(path);
      await page.getByText(settled).first().waitFor();
      expect(await misplaced(page), path).toEqual([]);
    }
  });

test('marks beside a long name stay whole, and short labels on one line', async ({ page, server }) => {
  for (const one of server.company.customers) one.name = 'سیدمحمدرضا میرمحمدصادقی اصفهانی';
  await signIn(page, 'rep');
  for (const [path, mark] of [
    ['/grading', /^\W*KOL\W*$/],
    ['/period', /^حذف$/],
  ] as const) {
    await page.goto(path);
    await page.getByText(mark).first().waitFor();
    expect(await misplaced(page), path).toEqual([]);
  }
  for (const [path, label] of [
    ['/rep', 'انجام شد'],
    ['/support', 'گزارش مشکل'],
  ] as const) {
    await page.goto(path);
    const words = page.getByRole('button', { name: label }).getByText(label).first();
    expect((await words.boundingBox())?.height, label).toBeLessThan(30);
  }
});

test('each day of leave stays in its own column of the team’s week', async ({ page, server }) => {
  const rep_id = Number(personBy(server, 'rep').id);
  for (const at of [0, 1, 2, 3])
    addPlan(server.company.plans, { rep_id, date: addDays(weekStart(isoDay()), at), kind: 'leave' });
  await signIn(page, 'manager');
  await page.goto('/admin/calendar');
  const leaves = page.getByRole('link', { name: /^سارا احمدی، / }).filter({ hasText: 'مرخصی' });
  await expect(leaves).toHaveCount(4);
  for (const day of await leaves.all()) {
    const [column, word] = [await day.boundingBox(), await day.getByText('مرخصی').boundingBox()];
    expect(word?.width).toBeLessThanOrEqual(column?.width ?? 0);
  }
});

/** Texts that the page's upper edge cuts in two. */
const cut = (page: Page) =>
  page.evaluate(() =>
    [...document.querySelectorAll<HTMLElement>('#root [dir=auto]')].flatMap((text) => {
      let page = text.parentElement;
      while (page && !/auto|scroll/.test(getComputedStyle(page).overflowY)) page = page.parentElement;
      if (!page?.scrollTop || !text.offsetParent) return [];
      const { top, bottom } = text.getBoundingClientRect();
      const edge = page.getBoundingClientRect().top;
      return top < edge && edge < bottom ? [text.textContent] : [];
    }),
  );

test('the day and a visit begin with their first button in view, and cut no line in two', async ({
  page,
}) => {
  await signIn(page, 'rep');
  for (const height of [560, 600, 640]) {
    await page.setViewportSize({ width: 320, height });
    await page.goto('/rep');
    await expect(page.getByRole('button', { name: 'شروع ویزیت' })).toBeInViewport({ ratio: 1 });
    expect(await cut(page)).toEqual([]);
  }
  await page.goto('/rep/new');
  await page.getByRole('button', { name: /داروخانه ونک/ }).tap();
  const record = page.getByRole('button', { name: 'ضبط پیام صوتی' });
  await expect(record).toBeInViewport({ ratio: 1 });
  expect(await cut(page)).toEqual([]);
  await record.tap();
  await page.getByRole('button', { name: 'پایان ضبط' }).waitFor();
});

test('a finger hits the customer’s name on the page of a visit', async ({ page, server }) => {
  const rep = Number(personBy(server, 'rep').id);
  const visit = server.company.visits.find(({ rep_id }) => rep_id === rep);
  await signIn(page, 'rep');
  await page.goto(`/visit/${visit?.id}`);
  const name = page.getByRole('link').first();
  await name.waitFor();
  expect((await name.boundingBox())?.height).toBeGreaterThanOrEqual(44);
  await name.tap();
  await expect(page).toHaveURL(/\/customer\//);
});

test('a customer’s long name leaves the bell in view above the visit form', async ({ page, server }) => {
  for (const one of server.company.customers) one.name = 'سیدمحمدرضا میرمحمدصادقی اصفهانی';
  await signIn(page, 'rep');
  await page.goto('/rep/new');
  await page
    .getByRole('button', { name: /میرمحمدصادقی/ })
    .first()
    .tap();
  await page.getByText(/^ثبت ویزیت ·/).waitFor();
  await expect(page.getByLabel(/^اعلان‌ها/).first()).toBeInViewport({ ratio: 1 });
});
