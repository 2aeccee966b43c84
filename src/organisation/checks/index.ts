export { DataCheckScreen } from './DataCheckScreen';
