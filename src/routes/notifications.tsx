export { ErrorBoundary } from '@/shell/ErrorBoundary';
export { NotificationsScreen as default } from '@/shell/notifications/NotificationsScreen';
