export { BroadcastScreen as default } from '@/organisation/broadcast';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
