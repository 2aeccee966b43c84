/** Generates the native Android project, as a release build would, and reads what it asks of the phone and holds. */
import { execFileSync, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { cpSync, existsSync, mkdirSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { font } from '../src/core/theme/scales';
import { quiet } from './build';

const project = resolve('dist/native');

/** What the app needs. A new entry here is a question to everyone who installs it. */
const permissions = [
  'ACCESS_COARSE_LOCATION',
  'ACCESS_FINE_LOCATION',
  'ACCESS_NETWORK_STATE',
  'CAMERA',
  'INTERNET',
  'POST_NOTIFICATIONS',
  'RECEIVE_BOOT_COMPLETED', // reminders outlive a restart of the phone
  'RECORD_AUDIO',
  'VIBRATE',
  'WRITE_EXTERNAL_STORAGE', // before Android 10 only, for the camera
];

/**
 * The `runtimeVersion` of app.config.js, and the native code that it stands for. Phones take each update that has theirs:
 * one that calls native code which their package lacks would end the app.
 */
const KNOWN_CODE = '1.0.0 e6b2099d66e0';

const CERTIFICATE = '-----BEGIN CERTIFICATE-----';

const withUpdates = {
  APP_UPDATES: 'https://updates.example.ir',
  APP_UPDATES_CERTIFICATE: 'certificate.pem',
};

rmSync(project, { recursive: true, force: true });
mkdirSync(project, { recursive: true });
for (const name of ['package.json', 'app.config.js', 'plugins', 'assets'])
  cpSync(name, join(project, name), { recursive: true });
writeFileSync(join(project, withUpdates.APP_UPDATES_CERTIFICATE), CERTIFICATE);
symlinkSync(resolve('node_modules'), join(project, 'node_modules'), 'junction');
execFileSync(
  process.execPath,
  ['node_modules/expo/bin/cli', 'prebuild', project, '--platform', 'android', '--no-install'],
  { env: { ...quiet, ...withUpdates }, stdio: ['ignore', 'ignore', 'inherit'] },
);

const main = join(project, 'android/app/src/main');
const manifest = readFileSync(join(main, 'AndroidManifest.xml'), 'utf8');
const strings = readFileSync(join(main, 'res/values/strings.xml'), 'utf8');
const start = readFileSync(join(main, 'java/ir/zelvan/app/MainApplication.kt'), 'utf8');
const build = readFileSync(join(project, 'android/app/build.gradle'), 'utf8');
const properties = readFileSync(join(project, 'android/gradle.properties'), 'utf8').split('\n');

/** How releases are built, among the types of builds. */
const release = /buildTypes \{.*? release \{(.*?)\}/s.exec(build)?.[1] ?? '';

const { packages }: { packages: Record<string, { version: string; dev?: boolean }> } = JSON.parse(
  readFileSync('node_modules/.package-lock.json', 'utf8'),
);
const leftOut: string[] = JSON.parse(readFileSync('package.json', 'utf8')).expo.autolinking.exclude;
const withCode = Object.entries(packages)
  .filter(([path, { dev }]) => !dev && !leftOut.some((name) => path.endsWith(`node_modules/${name}`)))
  .filter(([path]) => ['android', 'ReactAndroid'].some((folder) => existsSync(join(path, folder))))
  .map(([path, { version }]) => `${path} ${version}`);
const [, runtimeVersion = ''] = /expo_runtime_version">([^<]*)/.exec(strings) ?? [];
const code = `${runtimeVersion} ${createHash('sha256').update(withCode.sort().join()).digest('hex').slice(0, 12)}`;

/**
 * The build adds what each package with native code asks for, unless the app's own manifest removes it. What comes from
 * elsewhere than npm can only be read in a release: see README.md.
 */
const libraries = Object.keys(packages)
  .map((path) => join(path, 'android/src/main/AndroidManifest.xml'))
  .filter((path) => existsSync(path))
  .map((path) => readFileSync(path, 'utf8'));

const permissionsIn = (text: string, removed = false) =>
  [...text.matchAll(/<uses-permission\s+android:name="(?:android\.permission\.)?([\w.]+)"([^>]*)/g)]
    .filter(([, , rest = '']) => rest.includes('tools:node="remove"') === removed)
    .map(([, name = '']) => name);

const removed = permissionsIn(manifest, true);
const asked = [...new Set([manifest, ...libraries].flatMap((text) => permissionsIn(text)))]
  .filter((name) => !removed.includes(name))
  .sort();

/** Whether the app can be built with these settings. */
const builds = (settings: Partial<typeof withUpdates>) => {
  const env = { ...process.env, ...withUpdates, ...settings };
  return spawnSync(process.execPath, ['app.config.js'], { env }).status === 0;
};

const faults = [
  code !== KNOWN_CODE &&
    `its native code has changed. If phones have a package with this \`runtimeVersion\`, raise it in app.config.js, ` +
      `or updates end the app there. Then write down what the package holds: KNOWN_CODE = '${code}'`,
  asked.join() !== permissions.join() &&
    `it asks for ${asked.join(', ')} and not for ${permissions.join(', ')}`,
  !(
    manifest.includes('android:allowBackup="false"') &&
    manifest.includes('android:dataExtractionRules="@xml/data_extraction_rules"') &&
    existsSync(join(main, 'res/xml/data_extraction_rules.xml'))
  ) && 'a backup or a move to a new phone would carry customer lists off the phone',
  !/WRITE_EXTERNAL_STORAGE" android:maxSdkVersion="28"/.test(manifest) &&
    'phones from Android 10 on would be asked for all their files',
  !manifest.includes('android:usesCleartextTraffic="false"') && 'a release build would speak plain http',
  !(
    manifest.includes('android:supportsRtl="true"') &&
    strings.includes('forcesRTL" translatable="false">true')
  ) && 'the layout is not right to left on every phone',
  !/super\.onCreate\(\).*I18nUtil\.instance\.forceRTL\(this, true\).*loadReactNative/s.test(start) &&
    'the first view after installation may be left to right',
  // where a family has no font, the phone takes its own, and draws boxes for the icons
  ![...Object.values(font), 'material-community'].every((family) =>
    start.includes(`addCustomFont(this, "${family}"`),
  ) && 'letters or icons lack their font',
  (!release.includes('signingConfig signingConfigs.release') ||
    !/release \{\s*storeFile .*APP_KEYSTORE/.test(build) ||
    !/hasTask\(.*:preReleaseBuild/.test(build)) &&
    'releases are signed with a key that everybody has',
  !properties.includes('reactNativeArchitectures=armeabi-v7a,arm64-v8a') &&
    'the package carries code for processors that no phone has',
  !(
    properties.includes('expo.useLegacyPackaging=true') &&
    properties.includes('android.enableMinifyInReleaseBuilds=true') &&
    properties.includes('android.enableShrinkResourcesInReleaseBuilds=true')
  ) && 'the package is larger than it needs to be',
  !removed.includes('com.sec.android.provider.badge.permission.WRITE') &&
    'it asks to count on its icon, as a library of the notifications does',
  (!manifest.includes(`updates.CODE_SIGNING_CERTIFICATE" android:value="${CERTIFICATE}`) ||
    builds({ APP_UPDATES_CERTIFICATE: '' }) ||
    builds({ APP_UPDATES: 'http://updates.example.ir' })) &&
    "updates are code that anybody's server could send",
].filter(Boolean);

for (const fault of faults) console.error(`The native project: ${fault}.`);
process.exitCode = faults.length > 0 ? 1 : 0;
