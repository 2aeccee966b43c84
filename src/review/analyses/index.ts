export { AnalysesBanner } from './AnalysesBanner';
export { AnalysisCard } from './card/AnalysisCard';
