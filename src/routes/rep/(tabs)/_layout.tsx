export { ErrorBoundary } from '@/shell/ErrorBoundary';
export { RepTabs as default } from '@/shell/navigation/RepTabs';
