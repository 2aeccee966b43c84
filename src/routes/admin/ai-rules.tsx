export { RulesScreen as default } from '@/analytics/rules';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
