export { PinMap } from './PinMap';
export type { MapView, Mark, MoveTarget, Point } from './types';
