export { AiReportsScreen as default } from '@/analytics/reports';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
