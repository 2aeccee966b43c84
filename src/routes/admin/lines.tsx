export { LinesScreen as default } from '@/organisation/lines';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
