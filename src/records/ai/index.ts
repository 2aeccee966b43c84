export { AiRuns, type AiRunsProps } from './AiRuns';
export type { AiRun, AiRunsAnswer } from './types';
