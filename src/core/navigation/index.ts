export { openPage } from './openPage';
export { PartBoundary } from './PartBoundary';
export { useGoBack } from './useGoBack';
export { useLeaveGuard } from './useLeaveGuard';
