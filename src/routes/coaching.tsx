export { CoachingScreen as default } from '@/evaluation/coaching';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
