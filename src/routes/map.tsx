export { MapScreen as default } from '@/day/map';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
