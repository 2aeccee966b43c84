export { ProductsScreen as default } from '@/organisation/products';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
