export { SettingsScreen as default } from '@/organisation/settings';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
