export { CalendarScreen as default } from '@/day/calendar';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
