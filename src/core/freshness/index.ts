export { RefreshFailed, RefreshNotes } from './RefreshNotes';
