export {
  type BiAnswer,
  type BiAnswerContext,
  type BiInsight,
  type BiTile,
  readableContext,
  type SentBiAnswer,
  wholeAnswer,
} from './BiAnswer';
export type * from './BiBlock';
export { type BiMeta, type BiMetricDef, type BiView, type Good, type SentBiMeta, wholeMeta } from './BiMeta';
export type { BlockEnv } from './BlockEnv';
export { faText, withFaTexts } from './faText';
export type { BiCtx, BiParams, DrillExtras, FilterKey, Id, SetParams } from './keys';
export { apiQuery, appliedKeys, ctxOf, ignoredKeys, pageCtx } from './params';
export { mockFrame, STATUS_TONE } from './tones';
export { useBiParams } from './useBiParams';
export { type OpenDrill, useOpenDrill } from './useOpenDrill';
export { contextText, customerHref, dec, deltaWords, fmt, pctOrNone, valueParts } from './words';
