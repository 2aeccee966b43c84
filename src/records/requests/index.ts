export { RequestsScreen } from './list/RequestsScreen';
export { RequestScreen } from './page/RequestScreen';
export type { RequestRecord, RequestsAnswer } from './types';
