export { RecordFormScreen } from './RecordFormScreen';
