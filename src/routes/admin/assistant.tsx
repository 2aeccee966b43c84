export { AssistantReviewScreen as default } from '@/analytics/conversations';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
