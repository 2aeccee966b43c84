export { AutoRulesScreen as default } from '@/desk/rules';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
