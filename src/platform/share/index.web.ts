import type { ShareFile } from './types';

/** A browser hands a file on by saving it; few have a share sheet. */
export const shareFile: ShareFile = async (uri, name) => {
  Object.assign(document.createElement('a'), { href: uri, download: name }).click();
};
