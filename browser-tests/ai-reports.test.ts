import type { Page } from '@playwright/test';
import { expect, signIn, test } from './fixtures';

const build = (page: Page) => page.getByRole('button', { name: 'ساخت گزارش' });
const wish = (page: Page) => page.getByLabel('درخواست گزارش');
const paper = (page: Page) => page.frameLocator('iframe');

test('a report whose answer got lost is found being built, and read as a document', async ({
  page,
  server,
}) => {
  await page.clock.install();
  await signIn(page, 'manager');
  await page.goto('/admin/ai-reports');
  await wish(page).fill('  یک سند درباره ویزیت‌های تیم ');
  server.fault({ path: '/admin/ai-reports', method: 'POST', answer: 'lost' });
  await build(page).tap();
  await expect(page.getByText('یک گزارش شما در حال ساخت است.')).toBeVisible();
  await expect(page.getByText('۲ گزارش مانده از ۳ گزارش امروز')).toBeVisible();
  await expect(wish(page)).toHaveValue('');
  await wish(page).fill('یک سند درباره ویزیت‌های تیم');
  await expect(build(page)).toBeDisabled();
  expect(server.arrived('/admin/ai-reports').filter(({ method }) => method === 'POST')).toHaveLength(1);

  Object.assign(server.company.aiReports.at(-1) ?? {}, { takes: 0 });
  await page.clock.runFor(5000);
  await page.getByRole('link', { name: /یک سند درباره ویزیت‌های تیم/ }).tap();
  await expect(paper(page).getByRole('heading', { name: 'واکنش پزشکان' })).toBeVisible();
  await expect(paper(page).locator('html')).toHaveAttribute('data-theme', 'light');
  await page.emulateMedia({ colorScheme: 'dark' });
  await expect(paper(page).locator('html')).toHaveAttribute('data-theme', 'dark');

  for (const [title, ext] of [
    ['PDF', 'pdf'],
    ['Excel', 'xlsx'],
  ] as const) {
    const download = page.waitForEvent('download');
    await page.getByRole('button', { name: title }).tap();
    expect((await download).suggestedFilename()).toMatch(new RegExp(`^zelvan-report-\\d+\\.${ext}$`));
  }
  await page.getByText('منابع داده').tap();
  await expect(page.getByText('منبع ۱۰: مرخصی‌های تیم')).toBeVisible();
  await page.getByRole('button', { name: 'مهم‌ترین نکته چیست؟' }).tap();
  await expect(page).toHaveURL(/\/chat\?about=report/);
});

test('a report without a document is drawn from its parts; one that fails says why', async ({
  page,
  server,
}) => {
  await page.clock.install();
  await signIn(page, 'manager');
  await page.goto('/admin/ai-report/1');
  await expect(page.getByText(/روزانه به طور میانگین .* ویزیت داشته است \(منبع ۱\)\./)).toBeVisible();
  await page.getByRole('button', { name: 'نمایش همه ۱۶ ردیف' }).tap();
  await expect(page.getByRole('button', { name: 'نمایش کمتر' })).toBeVisible();

  await page.goto('/admin/ai-reports');
  await wish(page).fill('فروش داروخانه‌ها در این فصل');
  await build(page).tap();
  await expect(page.getByText(/^گزارش در حال ساخت است/)).toBeVisible();
  Object.assign(server.company.aiReports.at(-1) ?? {}, { takes: 0 });
  await page.clock.runFor(4000);
  // the list beneath holds an older failure
  await expect(page.getByText('داده فروش داروخانه‌ها در محدوده این گزارش‌ساز نیست.').last()).toBeVisible();
});

const BOX = '<div id="end" style="height: 300px; STYLE"></div>';

test('a report’s page ends where what is seen in it ends', async ({ page, server }) => {
  await signIn(page, 'manager');
  await page.goto('/admin/ai-report/2');
  await paper(page).getByRole('heading', { name: 'واکنش پزشکان' }).waitFor();
  const frame = page.locator('iframe');
  /** How far below its last part the page ends. */
  const room = async () => {
    const end = await paper(page).locator('#end').boundingBox();
    const whole = await frame.boundingBox();
    return end && whole ? whole.y + whole.height - end.y - end.height : Number.NaN;
  };
  for (const end of [
    BOX.replace('STYLE', 'background: #42c1c8'),
    BOX.replace('STYLE', 'border: 1px solid #42c1c8'),
    '<div style="border: 1px solid; padding: 40px; min-height: 100%" id="end">کادر</div>',
    '<div style="height: 8px; overflow: hidden"><p id="end" style="position: absolute">یک<br>دو<br>سه<br>چهار</p></div>',
    `<details id="end"><summary>جزئیات</summary>${'<p>سطر</p>'.repeat(60)}</details>`,
  ]) {
    const text = `<html><head><style>html, body { height: 100% }</style></head><body><p style="height: 700px">متن</p>${end}</body></html>`;
    const stored = server.company.aiReports[1];
    if (stored?.content) stored.content.document = text;
    await page.reload();
    await paper(page).locator('#end').waitFor();
    await expect.poll(room, { message: end.slice(0, 60) }).toBeGreaterThanOrEqual(0);
    await expect.poll(room, { message: end.slice(0, 60) }).toBeLessThan(40);
  }
  await paper(page).getByText('جزئیات').tap();
  await expect.poll(async () => (await frame.boundingBox())?.height ?? 0).toBeGreaterThan(2000);
  await expect.poll(room).toBeLessThan(40);
});

const HOSTILE = `<!doctype html><html data-theme="light" "odd onclick="fetch('/ran')"><head>
<meta http-equiv="refresh" content="0; url=http://outside.test/">
<link rel="stylesheet" href="http://outside.test/a.css"><base href="http://outside.test/">
<style>@import "http://outside.test/b.css"; body { min-height: 100vh; background: url(http://outside.test/c.png) }
.cover { height: 100vh }</style><script>fetch('http://outside.test/d')</script></head>
<body onload="fetch('http://outside.test/e')"><div class="cover">جلد</div>
<img src="http://outside.test/f.png" onerror="document.body.textContent = 'ran'">
<svg><script>document.body.textContent = 'ran'</script></svg><iframe src="http://outside.test/g"></iframe>
<a href="javascript:document.body.textContent = 'ran'">one</a> <a href="http://outside.test/h">two</a>
<p>پایان</p></body></html>`;

test('a hostile document runs nothing, loads nothing, and comes to rest', async ({ page, server }) => {
  const asked: string[] = [];
  await page.context().route(/outside\.test/, (route) => {
    asked.push(route.request().url());
    return route.abort();
  });
  await signIn(page, 'manager');
  const stored = server.company.aiReports[1];
  // read once, it is written
  await page.goto('/admin/ai-report/2');
  await paper(page).getByRole('heading', { name: 'واکنش پزشکان' }).waitFor();
  if (stored?.content) stored.content.document = HOSTILE;

  await page.goto('/admin/ai-report/2');
  await paper(page).getByText('پایان').waitFor();
  await paper(page).getByText('one').tap();
  await expect(paper(page).getByText('جلد')).toBeVisible();
  const frame = page.locator('iframe');
  const height = async () => (await frame.boundingBox())?.height ?? 0;
  // a cover as high as a usual window, and what stands below it
  await expect.poll(height).toBeGreaterThan(700);
  const rested = await height();
  await page.setViewportSize({ width: 412, height: 600 });
  expect(Math.abs((await height()) - rested)).toBeLessThan(2);
  expect(rested).toBeLessThan(1100);
  expect(asked).toEqual([]);

  const outside = page.waitForEvent('popup');
  await paper(page).getByText('two').tap();
  expect((await outside).url()).toMatch(/outside\.test|about:blank|chrome-error/);
});
