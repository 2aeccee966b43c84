export { type Shared, shared, tell } from './shared';
