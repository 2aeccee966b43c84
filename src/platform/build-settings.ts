import { requireOptionalNativeModule } from 'expo';
import Constants from 'expo-constants';

/** Written by app.config.js. */
interface BuildSettings {
  server: string;
  updates: boolean;
  tiles: string;
}

interface Config {
  extra?: Partial<BuildSettings>;
}

/**
 * The installed package's. Once a downloaded update runs, `Constants` has the settings with which that was exported:
 * if somebody forgot them, the app would find neither its server nor the next update.
 */
function configOfPackage(): Config | null {
  const installed = requireOptionalNativeModule<{ manifest?: unknown }>('ExponentConstants')?.manifest;
  return typeof installed === 'string' ? JSON.parse(installed) : Constants.expoConfig;
}

const { server = '', updates = false, tiles = '' } = configOfPackage()?.extra ?? {};

const ownOrigin = () => (process.env.EXPO_OS === 'web' ? window.location.origin : '');

/** Without a trailing "/". */
export const serverAddress = (server || ownOrigin()).replace(/\/$/, '');

export const updatesOn = updates;

/** Where maps get their pictures: an address with {z}, {x} and {y} in it. */
export const tilesAddress = tiles || `${serverAddress}/api/v1/tiles/{z}/{x}/{y}`;
