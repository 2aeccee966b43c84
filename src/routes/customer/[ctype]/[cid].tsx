export { CustomerScreen as default } from '@/customers/page';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
