/**
 * For a look: how long the app's first screens take beside an empty app with the same toolchain, on a slow phone's
 * processor. Two runs can differ by a quarter; `count.ts` holds the limit.
 * All are opened in turns in one run, so that a busy machine slows them all. A phone runs code that was compiled
 * with the app; the browser keeps what it has compiled once it has seen a page a few times, so those first rounds
 * don't count.
 */
import { mkdtempSync, readdirSync, rmSync, statSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type BrowserContext, chromium, devices } from 'playwright-core';
import { startServer } from '../../dev-server/server';
import { findBrowser } from '../browser';
import { build, built, exportApp } from '../build';
import { screens, signIn } from './screens';

const SLOWER = 6;
const WARM_UP = 3;
const ROUNDS = 11;

const empty = { web: 'dist/empty-web', android: 'dist/empty-android' };

const compared = [
  { name: 'empty app', folder: empty.web, text: 'سلام', signedIn: false },
  ...screens.map((screen) => ({ ...screen, folder: built.web })),
];

/** Milliseconds from opening the address to the frame that shows the text. */
async function open(context: BrowserContext, address: string, text: string): Promise<number> {
  const page = await context.newPage();
  const phone = await context.newCDPSession(page);
  await phone.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
  await page.addInitScript(`requestAnimationFrame(function look() {
    if (!document.body?.textContent.includes(${JSON.stringify(text)})) requestAnimationFrame(look);
    // The next frame begins once this one has been painted.
    else requestAnimationFrame(() => { window.shownAt = performance.now(); });
  })`);
  await page.goto(address);
  const shown = await page.waitForFunction('window.shownAt');
  const time = Number(await shown.jsonValue());
  await page.close();
  return time;
}

async function measure(): Promise<number[]> {
  const profiles = mkdtempSync(join(tmpdir(), 'bench-'));
  const opened = await Promise.all(
    compared.map(async ({ name, folder, text, signedIn }) => {
      const server = await startServer({ app: folder });
      const context = await chromium.launchPersistentContext(join(profiles, name), {
        ...devices['Pixel 7'],
        executablePath: findBrowser(),
      });
      if (signedIn) await signIn(context, server.address);
      return { server, context, text, times: [] as number[] };
    }),
  );
  for (let round = 0; round < WARM_UP + ROUNDS; round += 1)
    for (const { server, context, text, times } of opened) {
      const time = await open(context, server.address, text);
      if (round >= WARM_UP) times.push(time);
    }
  for (const { server, context } of opened) {
    await context.close();
    await server.close();
  }
  rmSync(profiles, { recursive: true, force: true });
  return opened.map(({ times }) => times.sort((a, b) => a - b)[Math.floor(ROUNDS / 2)] ?? 0);
}

function size(folder: string): string {
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter((name) =>
    name.endsWith('.js'),
  );
  const bytes = files.reduce((sum, name) => sum + statSync(join(folder, name)).size, 0);
  return `${(bytes / 2 ** 20).toFixed(2)} MB`;
}

async function bench() {
  await build('web');
  await build('android');
  console.log('Building an empty app …');
  await exportApp('web', empty.web, { APP_ROUTES: './scripts/empty-app' });
  await exportApp('android', empty.android, { APP_ROUTES: './scripts/empty-app' });

  console.log(`\nFirst screen, with the processor slowed ${SLOWER} times (median of ${ROUNDS}):`);
  const times = await measure();
  const base = times[0] ?? 0;
  for (const [at, time] of times.entries()) {
    const beside = at === 0 ? '' : `, ${(time / base).toFixed(2)} times the empty app`;
    console.log(`  ${compared[at]?.name.padEnd(14)}${time.toFixed(0).padStart(5)} ms${beside}`);
  }
  console.log(`\nAndroid bundle: ${size(built.android)}; the empty app's: ${size(empty.android)}`);
}

bench().catch((error: Error) => {
  console.error(error.message);
  process.exit(1);
});
