export type { GradingRound } from './GradingRound';
export { GradingRoundsScreen } from './GradingRoundsScreen';
