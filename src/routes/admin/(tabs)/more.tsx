export { ErrorBoundary } from '@/shell/ErrorBoundary';
export { AdminMoreScreen as default } from '@/shell/more/AdminMoreScreen';
