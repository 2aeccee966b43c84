export { TeamAiCard } from './TeamAiCard';
export type { TeamAiSummary } from './TeamAiSummary';
