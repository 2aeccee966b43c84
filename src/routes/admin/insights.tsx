export { InsightsScreen as default } from '@/analytics/insights';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
