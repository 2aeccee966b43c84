export { MapSide } from './MapSide';
export type { PlanState } from './NearDoctors';
