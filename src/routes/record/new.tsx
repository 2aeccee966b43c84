export { RecordFormScreen as default } from '@/records/new';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
