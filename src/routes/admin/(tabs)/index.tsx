export { AdminHomeScreen as default } from '@/desk/home';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
