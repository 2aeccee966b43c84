export { AnalysisEditScreen as default } from '@/review/analyses/editor';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
