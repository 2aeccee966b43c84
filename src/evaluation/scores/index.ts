export { ANCHORS } from './anchors';
export type { DimRow } from './DimBar';
export { DimBars } from './DimBars';
export { DEFAULT_LEVELS, type Level, levelOf, levelsOf } from './levels';
export { Pips } from './Pips';
export { round1 } from './round1';
export { ScoreTotal } from './ScoreTotal';
export { type EvalScore, scoreOf } from './scoreOf';
export { levelTone, pctTone } from './tones';
