export { TeamCalendarScreen as default } from '@/day/team';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
