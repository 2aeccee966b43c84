export { ReportsScreen as default } from '@/analytics/month';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
