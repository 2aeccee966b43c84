export { RecordScreen as default } from '@/records/record';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
