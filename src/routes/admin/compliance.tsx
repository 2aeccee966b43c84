export { ComplianceScreen as default } from '@/desk/compliance';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
