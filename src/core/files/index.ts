export { type CopyFolder, copyFolder } from './copyFolder';
export { inTurn } from './inTurn';
export { type Kept, kept, keptEach } from './kept';
export { patiently } from './patiently';
export { canDownload, downloadAuthed, saveText } from './share';
export { type FoundText, type TextStore, textStore } from './textStore';
export { useAuthSource } from './useAuthSource';
