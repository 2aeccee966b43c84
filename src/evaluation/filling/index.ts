export type { Evaluation, EvaluationBody } from '../Evaluation';
export { EvalFormBody } from './body/EvalFormBody';
export { EvalBar } from './EvalBar';
export type { EvalFields, EvalFormHandle } from './EvalFormHandle';
export { EvalStart } from './EvalStart';
export { EVAL_PATHS } from './paths';
export { useEvalForm } from './useEvalForm';
export { usePreviewForm } from './usePreviewForm';
