export { DrillScreen as default } from '@/analytics/drill';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
