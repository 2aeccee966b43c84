import { renameSync, writeFileSync } from 'node:fs';
import { getConfig } from 'expo/config';
import { fetchClasses } from './download';
import type { Engine } from './Engine';
import type { ExpoClasses, SharedObject } from './expoClasses';
import { fileSystem, pathOf } from './fileSystem';

const { exp: config } = getConfig('.');

const PHOTO = { width: 1200, height: 900, mimeType: 'image/jpeg' };
const SECONDS_OF_SOUND = 3;

/** Tehran, Vanak square */
const position = () => ({
  coords: { latitude: 35.7575, longitude: 51.4099, accuracy: 15 },
  timestamp: Date.now(),
});

function sound(engine: Engine, { SharedObject }: ExpoClasses) {
  class AudioPlayer extends SharedObject {
    currentStatus = { playing: false, isLoaded: true, duration: SECONDS_OF_SOUND, currentTime: 0 };
    play() {}
    pause() {}
    remove() {}
  }

  class AudioRecorder extends SharedObject {
    private begun = 0;
    private url = '';
    prepareToRecordAsync() {
      return engine.later(() => {
        this.url = engine.device.newFile('voice.m4a');
      });
    }
    record() {
      this.begun = Date.now();
    }
    getStatus = () => ({ isRecording: this.begun > 0, durationMillis: Date.now() - this.begun });
    stop() {
      return engine.later(() => {
        this.begun = 0;
        this.emit('recordingStatusUpdate', { isFinished: true, hasError: false, url: this.url });
      });
    }
    release() {}
  }

  return { AudioPlayer, AudioRecorder, AudioPlaylist: SharedObject, AudioStream: SharedObject };
}

/** What the user allows: all, some of it once he has been asked. */
function permissions(engine: Engine) {
  const { unasked } = engine.device;
  type Facility = Parameters<typeof unasked.has>[0];
  const answer = (to: Facility) => {
    const granted = !unasked.has(to);
    return { status: granted ? 'granted' : 'undetermined', granted, canAskAgain: true, expires: 'never' };
  };
  let before = Promise.resolve();
  /** A question lies over the app, and the next one waits for its answer. */
  const question = async (about: Facility) => {
    if (unasked.has(about)) await engine.putAway();
    unasked.delete(about);
  };
  return {
    allowed: (facility: Facility) => () => answer(facility),
    ask: (facility: Facility) => async () => {
      before = before.then(() => question(facility));
      await before;
      return answer(facility);
    },
  };
}

/** What the app finds on this phone, by the names of Expo's modules. The phone stands in Tehran. */
export function facilities(engine: Engine, classes: ExpoClasses) {
  const { device } = engine;
  const { allowed, ask } = permissions(engine);
  const folders = { documentDirectory: device.uriOf('documents/'), cacheDirectory: device.uriOf('cache/') };
  const manifest = { ...config, extra: { ...config.extra, server: device.server } };

  /** Constants and classes. */
  const values: Record<string, object> = {
    ExponentConstants: { executionEnvironment: 'bare', manifest: JSON.stringify(manifest) },
    ExpoApplication: { nativeApplicationVersion: config.version, nativeBuildVersion: '1' },
    ExpoUpdates: { isEnabled: false, isEmbeddedLaunch: true, runtimeVersion: config.version },
    FileSystem: { ...folders, ...fileSystem(engine, classes) },
    ExponentFileSystem: folders,
    ExpoFetchModule: fetchClasses(engine, classes),
    ExpoAudio: sound(engine, classes),
  };

  /** Functions that answer something, or whose effect is needed. */
  const functions: Record<string, Record<string, (...given: never[]) => unknown>> = {
    ExpoSecureStore: {
      getValueWithKeyAsync: (key: string) => device.secrets.get(key) ?? null,
      setValueWithKeyAsync: (value: string, key: string) => device.secrets.set(key, value),
      deleteValueWithKeyAsync: (key: string) => device.secrets.delete(key),
    },
    ExponentFileSystem: {
      moveAsync: ({ from, to }: { from: string; to: string }) => renameSync(pathOf(from), pathOf(to)),
      writeAsStringAsync: (uri: string, text: string) => writeFileSync(pathOf(uri), text),
    },
    ExpoFontLoader: { getLoadedFonts: () => [] },
    ExpoSharing: { shareAsync: (uri: string) => device.shared.push(uri) },
    ExpoAudio: { requestRecordingPermissionsAsync: ask('microphone') },
    ExpoCamera: {
      getCameraPermissionsAsync: allowed('camera'),
      requestCameraPermissionsAsync: ask('camera'),
    },
    ExponentImagePicker: {
      requestCameraPermissionsAsync: ask('camera'),
      async launchCameraAsync() {
        const uri = device.newFile('ImagePicker/photo.jpg');
        await engine.putAway();
        return { canceled: false, assets: [{ uri, ...PHOTO }] };
      },
    },
    ExpoLocation: {
      getForegroundPermissionsAsync: allowed('location'),
      requestForegroundPermissionsAsync: ask('location'),
      hasServicesEnabledAsync: () => true,
      getCurrentPositionAsync: position,
      watchPositionImplAsync(this: SharedObject, watchId: number) {
        this.emit('Expo.locationChanged', { watchId, location: position() });
      },
    },
    ExpoNotificationPermissionsModule: {
      getPermissionsAsync: allowed('notifications'),
      requestPermissionsAsync: ask('notifications'),
    },
    ExpoNotificationScheduler: { getAllScheduledNotificationsAsync: () => [] },
  };

  return { values, functions };
}
