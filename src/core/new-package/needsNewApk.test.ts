import { needsNewApk } from './needsNewApk';

const own = { versionCode: 40, runtimeVersion: '3' };

test.each([
  ['nothing on offer', undefined, own, false],
  ['the same build', { version_code: 40, runtime_version: '4' }, own, false],
  ['no build is named', { version_code: undefined as never }, own, false],
  ['updates still reach this build', { version_code: 41, runtime_version: '3' }, own, false],
  ['updates no longer reach it', { version_code: 41, runtime_version: '4' }, own, true],
  ['it is not said whom updates reach', { version_code: 41 }, own, true],
  [
    'this build takes no updates',
    { version_code: 41, runtime_version: '3' },
    { ...own, runtimeVersion: null },
    true,
  ],
])('%s', (_, release, running, needed) => {
  expect(needsNewApk(release && { url: '/app.apk', ...release }, running)).toBe(needed);
});
