export { DayMapPage, type DayMapPageProps } from './DayMapPage';
export type { CheckinMark, DoctorMark, MapFocus, PlaceMark } from './dayMap';
export { PinMap } from './PinMap';
export { busiestArea, isApprox, isPlanned, type OrderedStop, orderRoute, type RouteStop } from './route';
export type { MapView, Mark, MoveTarget, Point } from './types';
