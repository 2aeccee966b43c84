import * as service from 'expo-updates';
import { updatesOn } from '../build-settings';
import type { Updates } from './types';

export const updates: Updates = {
  on: updatesOn && service.isEnabled,
  runtimeVersion: service.runtimeVersion,
  updateId: service.updateId,
  embedded: service.isEmbeddedLaunch,
  check: service.checkForUpdateAsync,
  download: service.fetchUpdateAsync,
  reload: service.reloadAsync,
  useDownloaded() {
    const { isUpdatePending, downloadedUpdate } = service.useUpdates();
    return {
      pending: isUpdatePending,
      rollback: downloadedUpdate?.type === service.UpdateInfoType.ROLLBACK,
    };
  },
};
