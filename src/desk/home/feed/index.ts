export { LiveFeed } from './LiveFeed';
export type { LiveEvent } from './lines';
