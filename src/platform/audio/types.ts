import type { LocalFile, RemoteSource } from '@/platform/files/types';

/** A recording under way. */
export interface Recording {
  /** False once it has ended, whoever ended it. */
  running(): boolean;
  seconds(): number;
  /**
   * Ends it and answers the file, named "voice.m4a" or so; every further call answers the same one. Rejects
   * with a text for the user when nothing was recorded.
   */
  stop(): Promise<LocalFile>;
}

/**
 * Asks for the microphone, pauses what plays, and starts. Rejects with a text for the user when it is refused. `onLeave`
 * is called when the phone is put away, which ends the recording: its file has to be kept then and there, because no
 * timer runs and the phone may end the app.
 */
export type StartRecording = (onLeave: () => void) => Promise<Recording>;

export interface RecordingState {
  running: boolean;
  seconds: number;
}

/** Plays one file. Times are in seconds. */
export interface Player {
  playing: boolean;
  /** It plays as soon as enough has come. */
  buffering: boolean;
  /** The file can't be loaded or played. */
  failed: boolean;
  position: number;
  /** 0 while it isn't known. */
  duration: number;
  /** Whatever else plays is paused. */
  play(): void;
  pause(): void;
  seek(seconds: number): void;
}

/**
 * Loads the file at once, to know its duration; nothing without a source. It falls silent with its view, and when the
 * phone is put away.
 */
export type UsePlayer = (source: RemoteSource | null) => Player;
