export { LineScreen } from './LineScreen';
