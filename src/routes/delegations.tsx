export { DelegationsScreen as default } from '@/desk/delegation';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
