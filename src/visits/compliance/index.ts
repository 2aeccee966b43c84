export { ComplianceDecide } from './ComplianceDecide';
export type { ComplianceDecision } from './ComplianceDecision';
export { ComplianceList } from './ComplianceList';
export { ComplianceStatus } from './ComplianceStatus';
export { findingsSeen } from './findingsSeen';
