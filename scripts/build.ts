import { execFile } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { promisify } from 'node:util';

export type Platform = 'web' | 'android';

/** Where the app's builds lie. */
export const built = { web: 'dist/web', android: 'dist/android' };

const configs = ['app.config.js', 'babel.config.js', 'metro.config.js', 'package-lock.json'];
const sources = [...configs, 'index.ts', 'scripts/build.ts'];
const folders = ['assets', 'patches', 'public', 'src'];
const settings = ['APP_SERVER', 'APP_UPDATES', 'APP_TILES'];

/** Changes whenever the build would. */
function fingerprint(): string {
  const hash = createHash('sha256');
  for (const name of settings) hash.update(`${name}=${process.env[name] ?? ''}\n`);
  const inside = folders.flatMap((folder) =>
    readdirSync(folder, { recursive: true, withFileTypes: true })
      .filter((entry) => entry.isFile() && !/\.test\.tsx?$/.test(entry.name))
      .map((entry) => join(entry.parentPath, entry.name)),
  );
  for (const file of [...sources, ...inside.sort()]) hash.update(file).update(readFileSync(file));
  return hash.digest('hex');
}

/** Builds the app for a platform unless its last build is still good. */
export async function build(platform: Platform): Promise<void> {
  const folder = built[platform];
  const note = `${folder}.built`;
  const now = fingerprint();
  if (existsSync(folder) && existsSync(note) && readFileSync(note, 'utf8') === now) return;
  console.log(`Building the app for ${platform === 'web' ? 'the browser' : 'Android'}: half a minute …`);
  // Into a folder of its own first, so that a server that runs meanwhile goes on with the last build.
  const fresh = `${folder}.${process.pid}`;
  await exportApp(platform, fresh);
  rmSync(folder, { recursive: true, force: true });
  renameSync(fresh, folder);
  writeFileSync(note, now);
}

/** `settings` are build settings other than those of the environment. */
export async function exportApp(platform: Platform, folder: string, settings = {}): Promise<void> {
  const args = ['node_modules/expo/bin/cli', 'export', '--platform', platform, '--output-dir', folder];
  // As a release hands it to the phone's engine: `phone-tests/` runs it.
  if (platform === 'android') args.push('--no-bytecode', '--no-minify');
  // For `npm run bench`, which lists the modules that run.
  const names = platform === 'web' && { APP_MODULE_NAMES: '1' };
  try {
    await promisify(execFile)(process.execPath, args, {
      env: { ...quiet, ...names, ...settings },
      maxBuffer: 2 ** 26,
    });
  } catch (error) {
    const { stdout = '', stderr = '' } = error as { stdout?: string; stderr?: string };
    throw new Error(`The app could not be built for ${platform}:\n${stdout}${stderr}`);
  }
}

/** The tools of Expo ask nothing and call nobody. */
export const quiet = { ...process.env, CI: '1', EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1' };
