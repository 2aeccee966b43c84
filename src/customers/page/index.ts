export { CustomerScreen } from './CustomerScreen';
