export { TypeEditScreen as default } from '@/builder/editor';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
