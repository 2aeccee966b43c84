export { DragList } from './DragList';
