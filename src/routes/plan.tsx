export { PlanScreen as default } from '@/day/month';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
