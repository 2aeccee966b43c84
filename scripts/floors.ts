/**
 * Holds the order of the house: a file imports from its own floor or from below, and neither two folders nor a folder
 * and a file beside it import each other, however long the way round. What only tests import is named `….fixture.ts`.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

/** From the ground up; the features stand between services and shell. */
const FLOORS = [
  'platform',
  'core',
  'services',
  'assistant',
  'customers',
  'records',
  'visits',
  'evaluation',
  'review',
  'periods',
  'day',
  'desk',
  'organisation',
  'builder',
  'analytics',
  'shell',
  'routes',
];

const filesIn = (root: string) =>
  readdirSync(root, { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.tsx?$/.test(file))
    .map((file) => join(root, file));
const files = new Set(filesIn('src'));
const problems: string[] = [];
/** By folder: what stands in it, and what of that imports what, with an example. */
const folders = new Map<string, Map<string, Map<string, string>>>();

const fileOf = (from: string, name: string) => {
  const path = name.startsWith('@/') ? join('src', name.slice(2)) : join(dirname(from), name);
  return ['.ts', '.tsx', '/index.ts', '/index.tsx'].map((end) => path + end).find((file) => files.has(file));
};

/** What a file imports of the app. */
const importsOf = (file: string) =>
  [
    ...readFileSync(file, 'utf8').matchAll(/\b(?:from|import|import\(|require\()\s*'((?:@\/|\.)[^']*)'/g),
  ].flatMap(([, name = '']) => fileOf(file, name) ?? []);

for (const file of files) {
  for (const other of importsOf(file)) {
    const [a, b] = [file.split('/'), other.split('/')];
    const at = a.findIndex((part, place) => part !== b[place]);
    const [one, two] = [a[at], b[at]];
    if (!one || !two) continue;
    const line = `${file} imports ${other}`;
    if (at === 1 && FLOORS.indexOf(two) > FLOORS.indexOf(one))
      problems.push(`${line}, which stands above it`);
    if (/\.test\.tsx?$/.test(file)) continue;
    const folder = a.slice(0, at).join('/');
    const rooms = folders.get(folder) ?? new Map<string, Map<string, string>>();
    folders.set(folder, rooms.set(one, (rooms.get(one) ?? new Map<string, string>()).set(two, line)));
  }
}

for (const rooms of folders.values()) {
  const wayBack = (from: string, to: string, seen: Set<string>): string[] | undefined => {
    for (const [next, line] of rooms.get(from) ?? []) {
      if (next === to) return [line];
      const rest = !seen.has(next) && wayBack(next, to, seen.add(next));
      if (rest) return [line, ...rest];
    }
  };
  for (const room of rooms.keys()) {
    const ring = wayBack(room, room, new Set([room]));
    if (!ring) continue;
    problems.push(`a ring:\n  ${ring.join('\n  ')}`);
    break;
  }
}

const isFixture = (file: string) => /\.fixture\.tsx?$/.test(file);
const [forTests, forAll] = [new Set<string>(), new Set<string>()];
for (const file of [...files, ...['dev-server', 'gallery'].flatMap(filesIn)]) {
  const importers = /\.test\.tsx?$/.test(file) || isFixture(file) ? forTests : forAll;
  for (const other of importsOf(file)) importers.add(other);
}
for (const file of forTests)
  if (!forAll.has(file) && !isFixture(file)) problems.push(`only tests import ${file}: name it ….fixture.ts`);
for (const file of forAll) if (isFixture(file)) problems.push(`more than tests imports ${file}`);

for (const problem of problems) console.error(problem);
process.exitCode = problems.length > 0 ? 1 : 0;
