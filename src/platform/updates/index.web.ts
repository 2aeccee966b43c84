import type { Updates } from './types';

/** A page is always the newest: loading it again is its update. */
export const updates: Updates = {
  on: false,
  runtimeVersion: null,
  updateId: null,
  embedded: true,
  check: async () => ({ isAvailable: false, isRollBackToEmbedded: false }),
  download: async () => {},
  reload: async () => window.location.reload(),
  useDownloaded: () => ({ pending: false, rollback: false }),
};
