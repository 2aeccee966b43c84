export { type CopyFolder, copyFolder } from './copyFolder';
export { inTurn } from './inTurn';
export { canDownload, downloadAuthed, saveText } from './share';
export { type Found, readText, type TextStore, textStore, writeText } from './textStore';
export { useAuthSource } from './useAuthSource';
