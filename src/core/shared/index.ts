export { type Shared, shared } from './shared';
