import { execFileSync } from 'node:child_process';

test('the table holds every icon that the app names', () => {
  execFileSync(process.execPath, ['node_modules/tsx/dist/cli.mjs', 'scripts/glyphs.ts', 'check']);
});
