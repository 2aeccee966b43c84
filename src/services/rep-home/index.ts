export type * from './RepHomeData';
