/** Generates the native Android project, as a release build would, and reads what it asks of the phone. */
import { execFileSync } from 'node:child_process';
import { cpSync, mkdirSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { quiet } from './build';

const project = resolve('dist/native');

/** What the app needs. A new entry here is a question to everyone who installs it. */
const permissions = [
  'ACCESS_COARSE_LOCATION',
  'ACCESS_FINE_LOCATION',
  'INTERNET',
  'POST_NOTIFICATIONS',
  'VIBRATE',
];

rmSync(project, { recursive: true, force: true });
mkdirSync(project, { recursive: true });
for (const name of ['package.json', 'app.config.js', 'assets'])
  cpSync(name, join(project, name), { recursive: true });
symlinkSync(resolve('node_modules'), join(project, 'node_modules'), 'junction');
execFileSync(
  process.execPath,
  ['node_modules/expo/bin/cli', 'prebuild', project, '--platform', 'android', '--no-install'],
  { env: quiet, stdio: ['ignore', 'ignore', 'inherit'] },
);

const main = join(project, 'android/app/src/main');
const manifest = readFileSync(join(main, 'AndroidManifest.xml'), 'utf8');
const strings = readFileSync(join(main, 'res/values/strings.xml'), 'utf8');

const asked = [
  ...manifest.matchAll(/<uses-permission android:name="android\.permission\.(\w+)"(?!.*remove)/g),
]
  .map(([, name]) => name)
  .sort();

const faults = [
  asked.join() !== permissions.join() &&
    `it asks for ${asked.join(', ')} and not for ${permissions.join(', ')}`,
  !manifest.includes('android:allowBackup="false"') && 'backups would carry customer lists off the phone',
  !manifest.includes('android:usesCleartextTraffic="false"') && 'a release build would speak plain http',
  !(
    manifest.includes('android:supportsRtl="true"') &&
    strings.includes('forcesRTL" translatable="false">true')
  ) && 'the layout is not right to left on every phone',
  !process.env.APP_UPDATES &&
    !manifest.includes('updates.ENABLED" android:value="false"') &&
    'updates are on',
].filter(Boolean);

for (const fault of faults) console.error(`The native project: ${fault}.`);
process.exitCode = faults.length > 0 ? 1 : 0;
