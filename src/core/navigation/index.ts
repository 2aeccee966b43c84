export { leaveAll } from './leaveAll';
export { openPage } from './openPage';
export { PartBoundary } from './PartBoundary';
export { replacePage } from './replacePage';
export { addressIn, allPages, beginAt } from './router';
export { useCloseGuard } from './useCloseGuard';
export { useClosePage } from './useClosePage';
export { useGoBack } from './useGoBack';
export { useLeaveGuard } from './useLeaveGuard';
