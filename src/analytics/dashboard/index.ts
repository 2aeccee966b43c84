export { BiScreen } from './BiScreen';
