/**
 * Puts the pages together that the app shows in a web view: the map, with its library inside, and the frame of a report.
 * So they open without a connection. Run it after a change in one of these folders; with "check", it only tells whether
 * that was forgotten.
 */
import { readFileSync, writeFileSync } from 'node:fs';
import { build } from 'esbuild';

/** The page made of each stands beside it, as "page.json". */
const folders = ['src/services/map/page', 'src/analytics/reports/document/page'];

/** A phone may have the web view that it was sold with. */
const OLDEST = 'chrome61';

async function bundle(file: string): Promise<string> {
  const { outputFiles } = await build({
    entryPoints: [file],
    bundle: true,
    minify: true,
    write: false,
    target: OLDEST,
    loader: { '.png': 'empty' },
  });
  return (outputFiles[0]?.text ?? '').trim();
}

/** Each file that the page names in a comment takes that comment's place. */
async function pageText(folder: string): Promise<string> {
  let html = readFileSync(`${folder}/page.html`, 'utf8');
  for (const [comment, file] of html.matchAll(/\/\* (main\.\w+) \*\//g)) {
    const content = await bundle(`${folder}/${file}`);
    // a function, because "$&" in a text would mean something
    html = html.replace(comment, () => content);
  }
  return `${JSON.stringify({ html }, null, 2)}\n`;
}

async function run(folder: string) {
  const made = `${folder}.json`;
  const text = await pageText(folder);
  if (process.argv[2] !== 'check') return writeFileSync(made, text);
  if (readFileSync(made, 'utf8') === text) return;
  console.error(`${made} is older than its sources: npm run map-page`);
  process.exitCode = 1;
}

for (const folder of folders) void run(folder);
