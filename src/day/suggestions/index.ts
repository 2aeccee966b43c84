export type { DayPreview, ProposedDoctor } from './DayPreview';
export { DayPreviewSheet, type DayPreviewSheetProps } from './DayPreviewSheet';
export { Suggestions } from './Suggestions';
