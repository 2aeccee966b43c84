export { TypeEditScreen } from './TypeEditScreen';
