import { type AudioPlayer, type AudioStatus, useAudioPlayer } from 'expo-audio';
import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import type { UsePlayer } from './types';

const EVERY_MS = 250;

interface Heard {
  player: AudioPlayer;
  status: AudioStatus;
  failed: boolean;
}

/** The one that was started last. */
let current: AudioPlayer | null = null;

/** For who begins to record: the microphone would hear what plays. */
export const pauseSound = (): void => current?.pause();

function mute(player: AudioPlayer, isMuted: boolean) {
  player.muted = isMuted;
}

export const usePlayer: UsePlayer = (source) => {
  const player = useAudioPlayer(source, { updateInterval: EVERY_MS });
  const [heard, setHeard] = useState<Heard>();

  useEffect(() => {
    const hear = (status: AudioStatus) =>
      setHeard((last) => {
        // an error is told once; it holds until the file loads after all
        const stillFailed = last?.player === player && last.failed && !status.isLoaded && !status.isBuffering;
        return { player, status, failed: !!status.error || stillFailed };
      });
    hear(player.currentStatus);
    const listener = player.addListener('playbackStatusUpdate', hear);
    const leaving = AppState.addEventListener('change', (state) => {
      if (current !== player) return;
      // whatever played when the app was put away, Android plays on when it comes back, and only then can it be paused
      if (state === 'background') mute(player, true);
      player.pause();
    });
    return () => {
      listener.remove();
      leaving.remove();
      if (current === player) current = null;
    };
  }, [player]);

  const known = heard?.player === player ? heard : undefined;
  const failed = known?.failed ?? false;
  return {
    playing: known?.status.playing ?? false,
    buffering: known?.status.isBuffering ?? false,
    failed,
    position: known?.status.currentTime ?? 0,
    duration: known?.status.duration ?? 0,
    play() {
      if (current !== player) current?.pause();
      current = player;
      if (failed) player.replace(source); // loads it once more
      mute(player, false);
      player.play();
    },
    pause: () => player.pause(),
    seek(seconds) {
      player.seekTo(seconds).catch(() => {});
    },
  };
};
