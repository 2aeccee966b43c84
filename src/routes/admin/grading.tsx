export { GradingRoundsScreen as default } from '@/periods/rounds';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
