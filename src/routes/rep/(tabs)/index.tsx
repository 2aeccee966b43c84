export { HomeScreen as default } from '@/day/home';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
