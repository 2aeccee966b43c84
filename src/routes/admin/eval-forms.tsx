export { EvalFormsScreen as default } from '@/review/eval-forms';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
