export type * from '../Place';
export { PlaceLog } from './PlaceLog';
export { PlaceSheet } from './PlaceSheet';
export { Places } from './Places';
export { PlaceWaiting } from './PlaceWaiting';
export { ownPosition, placeLabel, placeLocated, pointOf } from './place';
export type { PlaceStart } from './placeForm';
export { scheduleOf } from './scheduleOf';
