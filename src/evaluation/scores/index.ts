export { ANCHORS } from './anchors';
export type { DimRow } from './DimBar';
export { DimBars } from './DimBars';
export { DEFAULT_LEVELS, levelOf, levelsOf, type ScoreLevel } from './levels';
export { Pips } from './Pips';
export { round1 } from './round1';
export { ScoreTotal } from './ScoreTotal';
export { type EvalScore, scoreOf } from './scoreOf';
export { pctTone, scoreTone } from './tones';
