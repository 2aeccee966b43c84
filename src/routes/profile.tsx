export { ErrorBoundary } from '@/shell/ErrorBoundary';
export { Profile as default } from '@/shell/profile/Profile';
