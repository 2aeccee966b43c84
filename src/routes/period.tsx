export { PeriodScreen as default } from '@/periods/selection';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
