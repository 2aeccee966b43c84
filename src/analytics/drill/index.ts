export { DrillScreen } from './DrillScreen';
