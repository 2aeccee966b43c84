export { LlmStepEditor } from './LlmStepEditor';
export { newLlmStep } from './prompt';
