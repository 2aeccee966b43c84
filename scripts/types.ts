/** Checks the types twice: as the phone sees the files, and as the browser does. */
import { execFileSync, spawnSync } from 'node:child_process';
import { quiet } from './build';

// So that a link to a screen that doesn't exist is an error.
execFileSync(process.execPath, ['node_modules/expo/bin/cli', 'customize', 'tsconfig.json'], {
  env: quiet,
  stdio: ['ignore', 'ignore', 'inherit'],
});

const results = ['tsconfig.json', 'tsconfig.web.json'].map((project) =>
  spawnSync(process.execPath, ['node_modules/typescript/bin/tsc', '--noEmit', '--project', project], {
    stdio: 'inherit',
  }),
);
process.exitCode = results.some((result) => result.status !== 0) ? 1 : 0;
