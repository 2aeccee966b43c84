import type { CameraFile } from './types';

/** What a browser takes dies with the page. */
export const cameraFile: CameraFile = () => undefined;
