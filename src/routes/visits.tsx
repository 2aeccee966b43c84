export { VisitsScreen as default } from '@/review/list';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
