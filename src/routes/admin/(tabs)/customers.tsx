export { CustomersScreen as default } from '@/customers/list';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
