import { isAvailableAsync, shareAsync } from 'expo-sharing';
import type { ShareFile } from './types';

export const shareFile: ShareFile = async (uri, name, type) => {
  if (!(await isAvailableAsync())) throw new Error('no share sheet');
  await shareAsync(uri, { dialogTitle: name, mimeType: type });
};
