export { GradeRulesScreen as default } from '@/periods/rules';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
