export { CompanionPicker } from './CompanionPicker';
export { RELATION } from './relations';
export { type CompanionChoice, useCompanion } from './useCompanion';
