import { updates } from '@/platform/updates';
import type { DownloadedUpdate } from '@/platform/updates/types';

/** A return to the built-in code is no news while that code runs. */
export const offersUpdate = ({ pending, rollback }: DownloadedUpdate, embedded: boolean) =>
  pending && !(rollback && embedded);

const apply = () => {
  updates.reload().catch(() => {}); // it runs at the next start then
};

/** Whether a downloaded update waits, and what restarts the app into it. */
export function useWaitingUpdate(): { waiting: boolean; apply: () => void } {
  const downloaded = updates.useDownloaded();
  return { waiting: updates.on && offersUpdate(downloaded, updates.embedded), apply };
}
