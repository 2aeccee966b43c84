export { TypesScreen } from './TypesScreen';
