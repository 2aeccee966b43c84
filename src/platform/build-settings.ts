import Constants from 'expo-constants';

/** Written by app.config.ts. */
interface BuildSettings {
  server: string;
  updates: boolean;
}

const { server = '', updates = false } = (Constants.expoConfig?.extra ?? {}) as Partial<BuildSettings>;

const ownOrigin = () => (process.env.EXPO_OS === 'web' ? window.location.origin : '');

/** Without a trailing "/". */
export const serverAddress = (server || ownOrigin()).replace(/\/$/, '');

export const updatesOn = updates;
