/**
 * What the app does until its first screens stand: the function calls and the modules that run, beside the figures in
 * `figures.json`. From run to run they differ by one or two in a thousand, however busy the machine. Who adds something on
 * purpose writes the new ones there: `npm run bench keep`.
 */
import { readFileSync, writeFileSync } from 'node:fs';
import { runInThisContext } from 'node:vm';
import { type Browser, type BrowserContext, chromium, devices } from 'playwright-core';
import { startServer } from '../../dev-server/server';
import { findBrowser } from '../browser';
import { build, built } from '../build';
import { screens, signIn } from './screens';

const FIGURES = 'scripts/bench/figures.json';
const ROUNDS = 15;
const LONGEST_MS = 30_000;
/** A screen may grow by so much before somebody has to look at it. */
const MOST = 1.05;

interface Figures {
  calls: number;
  kb: number;
  /** Those of the app by their names; of each package, how many. */
  modules: Record<string, number>;
}

/** A Sunday morning, whatever day it is: what the home shows depends on it. */
const morning = Date.parse('2027-01-03T09:00+03:30') - Date.now();
const clock = `{
  const Real = Date;
  globalThis.Date = class extends Real {
    constructor(...given) { super(...(given.length ? given : [Real.now() + ${morning}])); }
    static now() { return Real.now() + ${morning}; }
  };
}`;

/** Notes each module that runs, and stops the page at the very moment when the text is there. */
const watch = (text: string) => `{
  const modules = {};
  let define;
  Object.defineProperty(window, '__d', {
    configurable: true,
    get: () => define && ((factory, name, ...rest) => define(function (...given) {
      modules[name] = factory.toString().length;
      return factory.apply(this, given);
    }, name, ...rest)),
    set: (given) => { define = given; },
  });
  new MutationObserver((_, observer) => {
    if (!document.body?.textContent.includes(${JSON.stringify(text)})) return;
    observer.disconnect();
    window.ran = { ...modules };
    debugger;
  }).observe(document, { childList: true, characterData: true, subtree: true });
}`;

const packageOf = (module: string) =>
  /.*(?:node_modules\/|shim:)((?:@[^/]+\/)?[^/]+)/.exec(module)?.[1] ?? module.split('?')[0] ?? '';

async function open(context: BrowserContext, address: string, text: string): Promise<Figures> {
  const page = await context.newPage();
  await page.addInitScript(watch(text));
  const engine = await context.newCDPSession(page);
  await engine.send('Profiler.enable');
  await engine.send('Debugger.enable');
  await engine.send('Profiler.startPreciseCoverage', { callCount: true, detailed: false });
  const stands = new Promise((done, fail) => {
    engine.once('Debugger.paused', done);
    setTimeout(() => fail(new Error(`«${text}» never showed: see screens.ts`)), LONGEST_MS).unref();
  });
  await page.goto(address, { waitUntil: 'commit' });
  await stands;
  const { result } = await engine.send('Profiler.takePreciseCoverage');
  await engine.send('Debugger.disable');
  const ran = await page.evaluate<Record<string, number>>('window.ran');
  await page.close();

  const functions = result.filter(({ url }) => url.includes('/_expo/')).flatMap((script) => script.functions);
  const modules: Record<string, number> = {};
  for (const name of Object.keys(ran).map(packageOf).sort()) modules[name] = (modules[name] ?? 0) + 1;
  return {
    calls: functions.reduce((sum, { ranges }) => sum + (ranges[0]?.count ?? 0), 0),
    kb: Math.round(Object.values(ran).reduce((sum, size) => sum + size, 0) / 1024),
    modules,
  };
}

async function measure(browser: Browser, { text, signedIn }: (typeof screens)[number]): Promise<Figures> {
  const server = await startServer({ app: built.web });
  const context = await browser.newContext({ ...devices['Pixel 7'], timezoneId: 'Asia/Tehran' });
  await context.addInitScript(clock);
  if (signedIn) await signIn(context, server.address);
  const rounds: Figures[] = [];
  for (let round = 0; round < ROUNDS; round += 1) rounds.push(await open(context, server.address, text));
  await context.close();
  await server.close();
  // On a busy machine many answers come late, which costs calls, and now and then one comes early enough to spare some.
  rounds.sort((a, b) => a.calls - b.calls);
  return rounds[Math.floor(ROUNDS / 4)] as Figures;
}

/** What runs now and didn't before. */
const newIn = (now: Figures, before: Figures) =>
  Object.entries(now.modules).flatMap(([name, count]) => {
    const more = count - (before.modules[name] ?? 0);
    return more > 0 ? [`    ${name}${more > 1 ? ` (${more} modules)` : ''}`] : [];
  });

async function bench() {
  await build('web');
  process.env.TZ = 'Asia/Tehran';
  runInThisContext(clock);
  const browser = await chromium.launch({ executablePath: findBrowser() });
  const figures: Record<string, Figures> = {};
  for (const screen of screens) figures[screen.name] = await measure(browser, screen);
  await browser.close();

  const kept: typeof figures = JSON.parse(readFileSync(FIGURES, 'utf8'));
  for (const [name, now] of Object.entries(figures)) {
    const before = kept[name] ?? { calls: 0, kb: 0, modules: {} };
    const isMore = now.calls > before.calls * MOST || now.kb > before.kb * MOST;
    console.log(`${name}: ${now.calls} function calls (${before.calls}), ${now.kb} KB (${before.kb})`);
    if (!isMore || process.argv[2] === 'keep') continue;
    console.log(
      ['  TOO MUCH. If that is on purpose: npm run bench keep. New are:', ...newIn(now, before)].join('\n'),
    );
    process.exitCode = 1;
  }
  if (process.argv[2] === 'keep') writeFileSync(FIGURES, `${JSON.stringify(figures, null, 2)}\n`);
}

bench().catch((error: Error) => {
  console.error(error.message);
  process.exit(1);
});
