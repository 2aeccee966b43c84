export { MapSide } from './MapSide';
export type { NearDoctorState } from './NearDoctors';
