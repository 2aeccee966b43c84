export { FailureBanner } from './FailureBanner';
export { LineSelect } from './LineSelect';
export { useAsked } from './useAsked';
export { useSheetSave } from './useSheetSave';
