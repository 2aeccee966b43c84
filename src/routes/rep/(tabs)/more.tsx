export { ErrorBoundary } from '@/shell/ErrorBoundary';
export { MoreScreen as default } from '@/shell/more/MoreScreen';
