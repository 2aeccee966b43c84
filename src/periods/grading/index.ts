export { GradingScreen } from './GradingScreen';
