export { checkNow, hasOwnUpdates, startUpdateChecks } from './checks';
export { useWaitingUpdate } from './useWaitingUpdate';
