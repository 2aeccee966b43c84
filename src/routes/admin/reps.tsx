export { RepsScreen as default } from '@/organisation/reps';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
