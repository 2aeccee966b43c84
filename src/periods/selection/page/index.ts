export { PeriodScreen } from './PeriodScreen';
