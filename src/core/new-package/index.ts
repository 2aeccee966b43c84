export type { AppRelease } from './AppRelease';
export { needsNewApk } from './needsNewApk';
export { UpdateBanner } from './UpdateBanner';
