export { FollowupsScreen as default } from '@/customers/followups/FollowupsScreen';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
