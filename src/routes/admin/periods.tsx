export { PeriodsAdminScreen as default } from '@/periods/list';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
