export type { BiDigest } from './BiDigest';
export { InsightsCard } from './InsightsCard';
export type { PageSubject } from './PageSubject';
