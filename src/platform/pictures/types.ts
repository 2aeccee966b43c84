import type { LocalFile } from '@/platform/files/types';

/**
 * Photos, made small enough to be sent over a weak signal. A closed camera or library gives none. `onChosen` is called as
 * soon as there are some: to make them small takes a cheap phone seconds, in which the app is in use again.
 */
export interface Pictures {
  /** Asks for the camera and takes one photo. Rejects with a text for the user when that is refused. */
  take(onChosen?: () => void): Promise<LocalFile[]>;
  /** One or more from the phone's library, in the order of the dialog. */
  pick(onChosen?: () => void): Promise<LocalFile[]>;
  /**
   * The photo for which the phone ended the app: it needs much memory for the camera. To be asked at the next start,
   * with the time when the camera was opened, in ms.
   */
  left(since: number): Promise<LocalFile[]>;
}
