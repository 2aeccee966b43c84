export { EvalFormEditScreen } from './editor/EvalFormEditScreen';
export { EvalFormsScreen } from './list/EvalFormsScreen';
