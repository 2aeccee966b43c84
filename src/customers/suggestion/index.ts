export { Advice } from './Advice';
export { NbaCard } from './NbaCard';
export { NbaFeedback, type NbaFeedbackProps } from './NbaFeedback';
export type * from './types';
export { useSuggestion } from './useSuggestion';
