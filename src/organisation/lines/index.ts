export { LinesScreen } from './LinesScreen';
