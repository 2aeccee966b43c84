import { spawn } from 'node:child_process';
import { build } from './build';

/** The checks are scripts of package.json, so that each can be run alone: `npm run lint`. */
const quick = ['lint', 'types', 'unit'];
/** Groups run side by side. */
const slow = [['manifest'], ['phone', 'bench'], ['browser']];

function check(name: string): Promise<boolean> {
  const begun = Date.now();
  const output: Buffer[] = [];
  const running = spawn('npm', ['run', '--silent', name], {
    stdio: ['ignore', 'pipe', 'pipe'],
    shell: process.platform === 'win32',
  });
  running.stdout.on('data', (data) => output.push(data));
  running.stderr.on('data', (data) => output.push(data));
  return new Promise((done) => {
    running.on('close', (code) => {
      const passed = code === 0;
      const seconds = ((Date.now() - begun) / 1000).toFixed(1);
      if (!passed) console.log(`\n${Buffer.concat(output)}`);
      console.log(`${passed ? '✓' : '✗'} ${name} (${seconds} s)`);
      done(passed);
    });
  });
}

async function inTurn(names: string[]): Promise<boolean[]> {
  const results: boolean[] = [];
  for (const name of names) results.push(await check(name));
  return results;
}

/** What the slow checks run. One that fails is built again by the check that wants it, which then tells why. */
const builds = () => Promise.allSettled([build('web'), build('android')]);

async function test() {
  const [results] = await Promise.all([Promise.all(quick.map(check)), builds()]);
  const goOn = results.every(Boolean);
  if (goOn) results.push(...(await Promise.all(slow.map(inTurn))).flat());
  const passed = results.filter(Boolean).length;
  const failed = results.length - passed;
  console.log(`\n${passed} passed, ${failed} failed${goOn ? '' : `, ${slow.flat().length} skipped`}`);
  process.exitCode = failed > 0 ? 1 : 0;
}

void test();
