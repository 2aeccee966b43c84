export { VisitScreen as default } from '@/review/visit';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
