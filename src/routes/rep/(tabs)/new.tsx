export { FormErrorBoundary as ErrorBoundary } from '@/shell/FormErrorBoundary';
export { VisitFormScreen as default } from '@/visits/form/screen/VisitFormScreen';
