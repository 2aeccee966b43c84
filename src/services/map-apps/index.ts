export type { MapPlace } from './links';
export { MapAppsProvider, useOpenInMaps } from './MapAppsProvider';
