import { execFileSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

/** Debian's package: the same engine without a window around it, which takes half the processor's time. */
const SHELL = 'chromium-headless-shell';
const names = [SHELL, 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

function onPath(name: string): string | undefined {
  return (process.env.PATH ?? '')
    .split(delimiter)
    .map((folder) => join(folder, name))
    .find((path) => existsSync(path));
}

function install() {
  console.log("Installing Chromium from Debian's packages …");
  const options = { stdio: 'ignore' as const, env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } };
  try {
    execFileSync('apt-get', ['update'], options);
    execFileSync('apt-get', ['install', '-y', '--no-install-recommends', SHELL], options);
  } catch {
    console.log(`${SHELL} can't be installed.`);
  }
}

/** The browser for tests and pictures: the one that CHROMIUM names, else Debian's, else another on the PATH. */
export function findBrowser(): string {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  if (!onPath(SHELL) && process.getuid?.() === 0 && onPath('apt-get')) install();
  const found = names.map(onPath).find(Boolean);
  if (found) return found;
  throw new Error('No browser found: install Chromium, or name one: CHROMIUM=/path/to/chromium npm test');
}
