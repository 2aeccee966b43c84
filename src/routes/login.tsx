export { LoginScreen as default } from '@/shell/door/LoginScreen';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
