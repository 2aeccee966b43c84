export { HomeScreen } from './HomeScreen';
export { readAhead } from './readAhead';
