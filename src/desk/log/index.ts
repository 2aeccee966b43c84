export { AutoDecisionsScreen } from './AutoDecisionsScreen';
