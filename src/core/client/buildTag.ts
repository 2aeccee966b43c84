import { nativeApplicationVersion, nativeBuildVersion } from 'expo-application';
import { updates } from '@/platform/updates';

const VERSION = '[A-Za-z0-9.+-]{1,24}';
const BUILD = '[0-9]{1,9}';
const RUNTIME = '[A-Za-z0-9._-]{1,64}';
const UUID = '[0-9a-f]{8}-[0-9a-f]{4}-[0-9a-f]{4}-[0-9a-f]{4}-[0-9a-f]{12}';

const tagWith = (update: string) =>
  new RegExp(`^android/(${VERSION})/(${BUILD})/(${RUNTIME})/(embedded|${update})$`);
const WRITTEN = tagWith(UUID);
const READ = tagWith('[0-9a-f-]{36}');

/** The build that a phone runs, as the server keeps it for each user. */
export interface BuildInfo {
  version: string;
  build: number;
  runtime: string;
  /** None when the code that came with the Android package runs. */
  update: string | null;
}

export function appHeader(
  version: string | null,
  build: string | null,
  runtime: string | null,
  updateId: string | null,
  embedded: boolean,
): string | null {
  const tag = `android/${version}/${build}/${runtime}/${embedded ? 'embedded' : updateId?.toLowerCase()}`;
  return version && runtime && WRITTEN.test(tag) ? tag : null;
}

export function readAppHeader(tag: string): BuildInfo | null {
  const [, version, build, runtime, update] = READ.exec(tag) ?? [];
  if (!version || !build || !runtime || !update) return null;
  return { version, build: Number(build), runtime, update: update === 'embedded' ? null : update };
}

export const ownVersionCode = (): number => Number(nativeBuildVersion) || 0;

export const ownRuntimeVersion = (): string | null => (updates.on ? updates.runtimeVersion : null);

export const runningVersion = (): string | null => nativeApplicationVersion;

let own: string | null | undefined;

/** The tag of the running build. There is none while over-the-air updates are off. */
export function appVersionHeader(): string | null {
  if (own === undefined) {
    own = appHeader(
      runningVersion(),
      nativeBuildVersion,
      ownRuntimeVersion(),
      updates.updateId,
      updates.embedded,
    );
  }
  return own;
}
