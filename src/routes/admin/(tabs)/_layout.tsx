export { ErrorBoundary } from '@/shell/ErrorBoundary';
export { AdminTabs as default } from '@/shell/navigation/AdminTabs';
