export { SupportScreen as default } from '@/assistant/support/SupportScreen';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
