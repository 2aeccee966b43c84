export { ErrorBoundary } from '@/shell/ErrorBoundary';
export { AdminLayout as default, unstable_settings } from '@/shell/navigation/AdminLayout';
