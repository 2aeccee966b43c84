export { ActivityScreen as default } from '@/records/activity';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
