import { execFileSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

function onPath(name: string): string | undefined {
  return (process.env.PATH ?? '')
    .split(delimiter)
    .map((folder) => join(folder, name))
    .find((path) => existsSync(path));
}

const known = () => process.env.CHROMIUM ?? names.map(onPath).find(Boolean);

/** The browser for tests and pictures: the one that CHROMIUM names, else one on the PATH, else Debian's. */
export function findBrowser(): string {
  const found = known();
  if (found) return found;
  if (process.getuid?.() === 0 && onPath('apt-get')) {
    console.log("Installing Chromium from Debian's packages …");
    const options = { stdio: 'ignore' as const, env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } };
    execFileSync('apt-get', ['update'], options);
    execFileSync('apt-get', ['install', '-y', '--no-install-recommends', 'chromium'], options);
  }
  const installed = known();
  if (installed) return installed;
  throw new Error('No browser found: install Chromium, or name one: CHROMIUM=/path/to/chromium npm test');
}
