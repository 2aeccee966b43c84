import { execFileSync } from 'node:child_process';

test('the map page was put together from its newest sources', () => {
  execFileSync(process.execPath, ['node_modules/tsx/dist/cli.mjs', 'scripts/map-page.ts', 'check']);
});
