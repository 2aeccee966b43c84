/**
 * Writes down the icons that the app names, so that its start needn't load the thousands of others. Run it after adding
 * one; with "check", it only tells whether that was forgotten.
 */
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import every from '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/MaterialCommunityIcons.json';

const made = 'src/core/text/icons.json';

const code = readdirSync('src', { recursive: true, encoding: 'utf8' })
  .filter((file) => /(?<!\.test)\.tsx?$/.test(file))
  .map((file) => readFileSync(join('src', file), 'utf8'));

/** Whatever is written like an icon's name counts: a few too many cost nothing. */
const named = new Set(code.flatMap((text) => text.match(/(?<=['"])[a-z][a-z0-9-]*(?=['"])/g) ?? []));
const used = Object.fromEntries(Object.entries(every).filter(([name]) => named.has(name)));

const text = `${JSON.stringify(used, null, 2)}\n`;
if (process.argv[2] !== 'check') writeFileSync(made, text);
else if (readFileSync(made, 'utf8') !== text) {
  console.error(`${made} is older than the app: npm run glyphs`);
  process.exitCode = 1;
}
