export { Index as default } from '@/shell/door/Index';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
