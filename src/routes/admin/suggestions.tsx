export { SuggestionsScreen as default } from '@/analytics/suggestions';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
