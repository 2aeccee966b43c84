export { FaceScreen } from './FaceScreen';
export type * from './types';
