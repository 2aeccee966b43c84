export { MiScreen } from './MiScreen';
