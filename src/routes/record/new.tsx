export { RecordFormScreen as default } from '@/records/form/page';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
