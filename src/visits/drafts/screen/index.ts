export { DraftBadge } from './DraftBadge';
export { DraftList } from './DraftList';
export { DraftsScreen } from './DraftsScreen';
export { QueueNotice } from './QueueNotice';
