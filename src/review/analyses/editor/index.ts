export { AnalysisEditScreen } from './AnalysisEditScreen';
