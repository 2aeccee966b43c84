export { Choice } from './Choice';
export type { EditorContext, SpecChange } from './EditorContext';
export { Locked } from './Locked';
export { ALL_LINES, COLOUR_FA, KIND_ICON, READER_NOTE, STATUS_FA, TYPE_ICONS, UNPUBLISHED } from './labels';
export { Note } from './Note';
export { Off } from './Off';
export { TypeIcon, typeIconName } from './TypeIcon';
