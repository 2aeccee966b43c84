import type { Page } from '@playwright/test';
import { addressesFor, type Visitor } from './addresses';
import { expect, signIn, test } from './fixtures';

const TEXTS = ['name', 'title', 'city', 'phone'];

/** Each list of rows gets null, and for each field a row that lacks it; and texts that came as numbers. */
function addOddRows(value: unknown): unknown {
  if (!value || typeof value !== 'object') return value;
  if (!Array.isArray(value))
    return Object.fromEntries(Object.entries(value).map(([key, part]) => [key, addOddRows(part)]));
  const row = value.find((one) => one && typeof one === 'object' && !Array.isArray(one));
  if (!row) return value;
  const odd = [
    ...Object.keys(row).map((key) => ({ [key]: null })),
    Object.fromEntries(TEXTS.filter((key) => row[key]).map((key) => [key, 912])),
  ];
  const idOf = (at: number) => (typeof row.id === 'number' ? { id: 1_000_000 + at } : {});
  return [
    null,
    ...odd.map((part, at) => ({ ...row, ...idOf(at), ...part })),
    ...value.slice(0, 3).map(addOddRows),
  ];
}

/** The server may leave out a list that is empty, or write null. */
const dropLists = (answer: unknown) =>
  Array.isArray(answer)
    ? answer
    : Object.fromEntries(
        Object.entries(answer ?? {}).map(([key, part]) => [key, Array.isArray(part) ? null : part]),
      );

/** All figures are 0, and come as texts. */
function noFigures(value: unknown, name = ''): unknown {
  if (typeof value === 'number' && !/id$|version/.test(name)) return '0';
  if (!value || typeof value !== 'object') return value;
  if (Array.isArray(value)) return value.map((one) => (typeof one === 'object' ? noFigures(one) : one));
  return Object.fromEntries(Object.entries(value).map(([key, part]) => [key, noFigures(part, key)]));
}

interface Walk {
  page: Page;
  addresses: string[];
  /** What happens to each answer on its way. */
  spoil: (answer: unknown) => unknown;
  look: (address: string, text: string) => void;
}

/** Opens each address as a link does, without a new start of the app, and waits until nothing more is read for it. */
async function openEach({ page, addresses, spoil, look }: Walk) {
  let waiting = 0;
  await page.route('**/api/v1/**', async (route) => {
    if (route.request().method() !== 'GET') return route.continue();
    waiting += 1;
    try {
      const response = await route.fetch();
      const isJson = response.headers()['content-type']?.includes('json');
      await (isJson
        ? route.fulfill({ response, json: spoil(await response.json()) })
        : route.fulfill({ response }));
    } catch {
      // the page has gone on
    } finally {
      waiting -= 1;
    }
  });
  await page.goto('/profile');
  await page.getByText('مشخصات').waitFor();
  for (const address of addresses) {
    await page.evaluate((to) => {
      history.pushState(null, '', to);
      dispatchEvent(new PopStateEvent('popstate'));
    }, address);
    for (let quiet = 0; quiet < 2; quiet = waiting ? 0 : quiet + 1)
      await page.evaluate(
        () => new Promise((done) => requestAnimationFrame(() => requestAnimationFrame(done))),
      );
    // biome-ignore lint/performance/useDomNodeTextContent: pages beneath stay in the document, out of sight
    look(address, await page.evaluate(() => document.body.innerText));
  }
}

// It would cost a third of the time, and the list of lost pages says more.
test.use({ trace: 'off' });

const walks: [what: string, spoil: Walk['spoil'], who: Visitor][] = [
  ['odd rows', addOddRows, 'rep'],
  ['odd rows', addOddRows, 'rep2'],
  ['odd rows', addOddRows, 'manager'],
  ['odd rows', addOddRows, 'admin'],
  ['missing lists', dropLists, 'rep'],
  ['missing lists', dropLists, 'manager'],
  ['figures that come as texts', noFigures, 'manager'],
];

for (const [what, spoil, who] of walks)
  test(`${what} in the server's answers take no page away from ${who}`, async ({ page, server }) => {
    test.slow();
    // so that lists draw all their rows
    await page.setViewportSize({ width: 412, height: 6000 });
    await signIn(page, who);
    const lost: string[] = [];
    let error = '';
    page.on('pageerror', ({ message }) => lost.push(message));
    page.on('console', (line) => {
      if (line.type() === 'error' && /^\w*Error:/.test(line.text())) error = line.text().slice(0, 300);
    });
    const addresses = addressesFor(who, server.company);
    const seen = new Set<string>();
    const look = (address: string, text: string) => {
      seen.add(text);
      if (text.includes('صفحه باز نشد')) lost.push(`${address}: ${error}`);
      const [none] = /.*(?:NaN|∞).*/.exec(text) ?? [];
      if (none) lost.push(`${address}: ${none}`);
    };
    await openEach({ page, addresses, spoil, look });
    expect(lost).toEqual([]);
    // they were really opened
    expect(seen.size).toBeGreaterThan(addresses.length / 2);
  });
