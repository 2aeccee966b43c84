export { AnalysesScreen } from './AnalysesScreen';
