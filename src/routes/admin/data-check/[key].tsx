export { DataCheckScreen as default } from '@/organisation/checks';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
