export { FieldSheet } from './FieldSheet';
