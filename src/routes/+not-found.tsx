export { ErrorBoundary } from '@/shell/ErrorBoundary';
export { NotFoundScreen as default } from '@/shell/NotFoundScreen';
