export { VisitScreen } from './VisitScreen';
