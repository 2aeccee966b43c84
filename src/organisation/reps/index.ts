export type { NewRep, RepsData } from './RepsData';
export { RepsScreen } from './RepsScreen';
