export { HolidaysScreen as default } from '@/day/holidays';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
