export { SelectionScreen as default } from '@/periods/decision';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
