export { MiScreen as default } from '@/analytics/market';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
