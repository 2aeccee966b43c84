export { RepScreen } from './RepScreen';
