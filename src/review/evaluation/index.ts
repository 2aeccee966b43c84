export { EvalFormBody } from './body/EvalFormBody';
export { EvalBar } from './EvalBar';
export type { EvalFields, EvalFormHandle } from './EvalFormHandle';
export { EvalStart } from './EvalStart';
export { EVAL_PATHS } from './paths';
export type { Evaluation, EvaluationBody } from './types';
export { useEvalForm } from './useEvalForm';
export { usePreviewForm } from './usePreviewForm';
