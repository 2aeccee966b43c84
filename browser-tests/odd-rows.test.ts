import type { APIResponse, Page, Route } from '@playwright/test';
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

/** The answer with its figures written otherwise. What nobody reckons with stays: ids, versions and the like. */
function figuresAs(write: (figure: number) => unknown, value: unknown, name = ''): unknown {
  if (typeof value === 'number') return /(id|version|_no|_with)$/.test(name) ? value : write(value);
  if (!value || typeof value !== 'object') return value;
  if (Array.isArray(value)) return value.map((one) => figuresAs(write, one, name));
  return Object.fromEntries(Object.entries(value).map(([key, part]) => [key, figuresAs(write, part, key)]));
}

/** What happens to each answer on its way. */
type Spoil = (answer: unknown) => unknown;

/** Opens addresses as links do, without a new start of the app, and waits until nothing more is read for them. */
async function opener(page: Page, spoil: Spoil, ask = (route: Route): Promise<APIResponse> => route.fetch()) {
  let waiting = 0;
  // so that lists draw all their rows
  await page.setViewportSize({ width: 412, height: 6000 });
  await page.route('**/api/v1/**', async (route) => {
    if (route.request().method() !== 'GET') return route.continue();
    waiting += 1;
    try {
      const response = await ask(route);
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
  return async (address: string) => {
    await page.evaluate((to) => {
      history.pushState(null, '', to);
      dispatchEvent(new PopStateEvent('popstate'));
    }, address);
    for (let quiet = 0; quiet < 2; quiet = waiting ? 0 : quiet + 1)
      await page.evaluate(
        () => new Promise((done) => requestAnimationFrame(() => requestAnimationFrame(done))),
      );
  };
}

/** Gathers what goes wrong on a page. */
function watch(page: Page) {
  const lost: string[] = [];
  const seen = new Set<string>();
  let error = '';
  page.on('pageerror', ({ message }) => lost.push(message));
  page.on('console', (line) => {
    if (line.type() === 'error' && /^\w*Error:/.test(line.text())) error = line.text().slice(0, 300);
  });
  // a page whose call is refused, or doesn't exist, shows that and nothing else
  page.on('response', (answer) => {
    if (answer.status() >= 400) lost.push(`${answer.status()} ${answer.url()}`);
  });
  let looks = 0;
  const look = async (address: string) => {
    looks += 1;
    // biome-ignore lint/performance/useDomNodeTextContent: pages beneath stay in the document, out of sight
    const text = await page.evaluate(() => document.body.innerText);
    seen.add(text);
    if (text.includes('صفحه باز نشد')) lost.push(`${address}: ${error}`);
    const [none] = /.*(?:NaN|∞).*/.exec(text) ?? [];
    if (none) lost.push(`${address}: ${none}`);
  };
  const judge = () => {
    expect(lost).toEqual([]);
    // they were really opened
    expect(seen.size).toBeGreaterThan(looks / 2);
  };
  return { look, judge };
}

// It would cost a third of the time, and the list of lost pages says more.
test.use({ trace: 'off' });

const walks: [what: string, spoil: Spoil, who: Visitor][] = [
  ['odd rows', addOddRows, 'rep'],
  ['odd rows', addOddRows, 'rep2'],
  ['odd rows', addOddRows, 'manager'],
  ['odd rows', addOddRows, 'admin'],
  ['missing lists', dropLists, 'rep'],
  ['missing lists', dropLists, 'manager'],
];

for (const [what, spoil, who] of walks)
  test(`${what} in the server's answers take no page away from ${who}`, async ({ page, server }) => {
    test.slow();
    await signIn(page, who);
    const { look, judge } = watch(page);
    const open = await opener(page, spoil);
    for (const address of addressesFor(who, server.company)) {
      await open(address);
      await look(address);
    }
    judge();
  });

/** What shows, piece by piece: also how it looks, because a text fills no bar. */
const drawn = (page: Page) =>
  page.evaluate(() =>
    [...document.querySelectorAll('body *')]
      .filter((one) => one.checkVisibility())
      .map((one) => {
        const texts = [...one.childNodes].map((part) => (part instanceof Text ? part.data : ''));
        const look = [...one.attributes].map(({ value }) => value);
        // marks of direction don't show, and names that are counted up are other ones each time
        return [...texts, ...look].join(' ').replace(/[\u200e\u200f\u2066-\u2069]|tint-\d+|_r_\w+_/g, '');
      }),
  );

const asItIs = (figure: number) => figure;
const nothing = () => 0;

const counts: [what: string, count: (figure: number) => number, who: Visitor][] = [
  ['figures', asItIs, 'rep'],
  ['figures', asItIs, 'rep2'],
  ['figures', asItIs, 'manager'],
  ['figures', asItIs, 'admin'],
  ['figures of 0', nothing, 'rep'],
  ['figures of 0', nothing, 'manager'],
];

for (const [what, count, who] of counts)
  test(`${what} that come as texts change no page of ${who}`, async ({ page, browser, server }) => {
    test.slow();
    const other = await (await browser.newContext()).newPage();
    // one answer for both: the server may know more a moment later
    const answers = new Map<string, Promise<APIResponse>>();
    const ask = (route: Route) => {
      const url = route.request().url();
      const answer = answers.get(url) ?? route.fetch();
      answers.set(url, answer);
      return answer;
    };
    await signIn(page, who);
    await signIn(other, who);
    const { look, judge } = watch(other);
    const open = await Promise.all([
      opener(page, (answer) => figuresAs(count, answer), ask),
      opener(other, (answer) => figuresAs((figure) => String(count(figure)), answer), ask),
    ]);
    const changes = async () => {
      const [before, after] = await Promise.all([drawn(page), drawn(other)]);
      return [
        ...before.filter((one) => !after.includes(one)).map((one) => `- ${one}`),
        ...after.filter((one) => !before.includes(one)).map((one) => `+ ${one}`),
      ];
    };
    for (const address of addressesFor(who, server.company)) {
      await Promise.all(open.map((go) => go(address)));
      await look(address);
      await expect.configure({ soft: true, timeout: 5000 }).poll(changes, address).toEqual([]);
    }
    judge();
  });
