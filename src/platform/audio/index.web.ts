import type { LocalFile } from '@/platform/files/types';
import { MICROPHONE_REFUSED, NOTHING_RECORDED } from './texts';
import type { StartRecording } from './types';
import { pauseSound } from './usePlayer';

export { usePlayer } from './usePlayer';
export { useRecordingState } from './useRecordingState';

async function microphone(): Promise<MediaStream> {
  try {
    return await navigator.mediaDevices.getUserMedia({ audio: true });
  } catch (failure) {
    const refused = failure instanceof DOMException && failure.name === 'NotAllowedError';
    throw refused ? new Error(MICROPHONE_REFUSED) : failure;
  }
}

export const startRecording: StartRecording = async () => {
  const stream = await microphone();
  const recorder = new MediaRecorder(stream, { audioBitsPerSecond: 48_000 });
  const file = new Promise<LocalFile>((resolve, reject) => {
    recorder.ondataavailable = ({ data }) => {
      if (data.size === 0) reject(new Error(NOTHING_RECORDED));
      else resolve({ uri: URL.createObjectURL(data), name: 'voice.webm', mime: 'audio/webm' });
    };
  });
  file.catch(() => {}); // whoever stops hears of it
  const began = Date.now();
  let ended: number | undefined;
  recorder.onstop = () => {
    ended = Date.now();
    for (const track of stream.getTracks()) track.stop(); // takes the browser's sign away
  };
  pauseSound();
  recorder.start();

  return {
    running: () => recorder.state === 'recording',
    seconds: () => ((ended ?? Date.now()) - began) / 1000,
    stop() {
      if (recorder.state === 'recording') recorder.stop();
      return file;
    },
  };
};
