export { ComplianceScreen } from './ComplianceScreen';
