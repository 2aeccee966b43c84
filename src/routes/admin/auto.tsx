export { AutoDecisionsScreen as default } from '@/desk/log';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
