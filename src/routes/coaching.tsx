export { CoachingScreen as default } from '@/review/coaching';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
