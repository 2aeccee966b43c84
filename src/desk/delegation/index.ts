export { DelegationsScreen } from './DelegationsScreen';
export { OversightScreen } from './OversightScreen';
