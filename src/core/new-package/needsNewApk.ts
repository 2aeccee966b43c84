import type { AppRelease } from './AppRelease';

/** Whether the running build has to be replaced: over-the-air updates no longer bring it up to date. */
export function needsNewApk(
  release: AppRelease | null | undefined,
  own: { versionCode: number; runtimeVersion: string | null },
): release is AppRelease {
  if (!release || !(release.version_code > own.versionCode)) return false;
  return !release.runtime_version || release.runtime_version !== own.runtimeVersion;
}
