export { ErrorBoundary } from '@/shell/ErrorBoundary';
export { RepLayout as default, unstable_settings } from '@/shell/navigation/RepLayout';
