export { TypesScreen as default } from '@/builder/list';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
