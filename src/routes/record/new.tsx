export { RecordFormScreen as default } from '@/records/new/RecordFormScreen';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
