/**
 * Puts the map page together, with its library inside, so that it opens without a connection. Run it after a change
 * in src/services/map/page; with "check", it only tells whether that was forgotten.
 */
import { readFileSync, writeFileSync } from 'node:fs';
import { build } from 'esbuild';

const folder = 'src/services/map/page';
const made = 'src/services/map/page.json';

/** A phone may have the web view that it was sold with. */
const OLDEST = 'chrome61';

async function bundle(file: string): Promise<string> {
  const { outputFiles } = await build({
    entryPoints: [`${folder}/${file}`],
    bundle: true,
    minify: true,
    write: false,
    target: OLDEST,
    loader: { '.png': 'empty' },
  });
  return (outputFiles[0]?.text ?? '').trim();
}

async function pageText(): Promise<string> {
  const page = readFileSync(`${folder}/page.html`, 'utf8');
  const [css, script] = await Promise.all([bundle('main.css'), bundle('main.ts')]);
  // functions, because "$&" in a text would mean something
  const html = page.replace('/* main.css */', () => css).replace('/* main.ts */', () => script);
  return `${JSON.stringify({ html }, null, 2)}\n`;
}

async function run() {
  const text = await pageText();
  if (process.argv[2] !== 'check') return writeFileSync(made, text);
  if (readFileSync(made, 'utf8') === text) return;
  console.error(`${made} is older than its sources: npm run map-page`);
  process.exitCode = 1;
}

void run();
