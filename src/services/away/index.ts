export { type FoundFile, type LeftFile, leftFiles, leftFilesIn, newEntryId } from './leftFiles';
export { readLeftWork } from './leftWork';
export { useTypedOutlivesApp } from './useTypedOutlivesApp';
export { useWhileAway } from './useWhileAway';
