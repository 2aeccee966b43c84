export { PeriodsAdminScreen } from './PeriodsAdminScreen';
