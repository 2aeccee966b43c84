export { AnalysesScreen as default } from '@/review/analyses/list';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
