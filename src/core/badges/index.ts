export { type Graded, Ranks } from './Ranks';
export { SourceBadge, StatusBadge } from './StatusBadge';
export { ValidBadge } from './ValidBadge';
export { noLocation, type ReviewedVisit, reviewWhy } from './visit';
