export { RequestScreen as default } from '@/records/requests';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
