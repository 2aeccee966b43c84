export { ErrorBoundary } from '@/shell/ErrorBoundary';
export { VisitFormScreen as default } from '@/visits/form/screen/VisitFormScreen';
