export { EvalFormsScreen as default } from '@/evaluation/forms';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
