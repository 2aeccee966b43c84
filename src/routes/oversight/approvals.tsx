export { ApprovalsScreen as default } from '@/desk/queue';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
