export { ErrorBoundary } from '@/shell/ErrorBoundary';
export { NotBuiltYet as default } from '@/shell/NotBuiltYet';
