export { type Shared, shared, tell, useShared } from './shared';
