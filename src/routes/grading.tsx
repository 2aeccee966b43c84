export { GradingScreen as default } from '@/periods/grading';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
