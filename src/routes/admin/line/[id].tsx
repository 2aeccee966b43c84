export { LineScreen as default } from '@/organisation/line';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
