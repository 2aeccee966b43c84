export { RepScreen as default } from '@/organisation/rep';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
