import { AudioModule, type AudioRecorder, type RecordingStatus } from 'expo-audio';
import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';
import { AppState } from 'react-native';
import type { LocalFile } from '@/platform/files/types';
import { MICROPHONE_REFUSED, NOTHING_RECORDED } from './texts';
import type { StartRecording } from './types';
import { pauseSound } from './usePlayer';

export { usePlayer } from './usePlayer';
export { useRecordingState } from './useRecordingState';

/** Small enough for a weak signal: a minute of speech takes 360 KB. */
const speech = {
  extension: '.m4a',
  sampleRate: 22_050,
  numberOfChannels: 1,
  bitRate: 48_000,
  android: { outputFormat: 'mpeg4', audioEncoder: 'aac' },
} as const;

const SCREEN_ON = 'recording';

async function finish(recorder: AudioRecorder): Promise<LocalFile> {
  // `stop` succeeds also when nothing was recorded, and there is an address all the same: only this tells
  const finished = new Promise<RecordingStatus>((resolve) => {
    recorder.addListener('recordingStatusUpdate', resolve);
  });
  try {
    await recorder.stop();
    const { hasError, url } = await finished;
    if (hasError || !url) throw new Error(NOTHING_RECORDED);
    return { uri: url, name: 'voice.m4a', mime: 'audio/mp4' };
  } finally {
    recorder.release();
  }
}

export const startRecording: StartRecording = async (onLeave) => {
  const { granted } = await AudioModule.requestRecordingPermissionsAsync();
  if (!granted) throw new Error(MICROPHONE_REFUSED);
  const recorder = new AudioModule.AudioRecorder({ extension: speech.extension });
  try {
    await recorder.prepareToRecordAsync(speech);
    pauseSound();
    recorder.record();
  } catch (failure) {
    recorder.release();
    throw failure;
  }

  let seconds = 0;
  let file: Promise<LocalFile> | undefined;
  const stop = () => {
    if (file) return file;
    file = finish(recorder);
    file.catch(() => {}); // whoever stops hears of it, though the phone may have been first
    leaving.remove();
    deactivateKeepAwake(SCREEN_ON).catch(() => {});
    return file;
  };
  // Android takes the microphone away from an app that isn't on screen, and may end the app there.
  const leaving = AppState.addEventListener('change', (state) => {
    if (state !== 'background') return;
    stop();
    onLeave();
  });
  // The screen would switch itself off in the middle of a report.
  activateKeepAwakeAsync(SCREEN_ON).catch(() => {});

  return {
    running: () => !file && recorder.getStatus().isRecording,
    seconds() {
      if (!file) seconds = recorder.getStatus().durationMillis / 1000;
      return seconds;
    },
    stop,
  };
};
