export { BiScreen as default } from '@/analytics/dashboard';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
