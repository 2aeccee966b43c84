export { EvalFormEditScreen as default } from '@/evaluation/forms';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
