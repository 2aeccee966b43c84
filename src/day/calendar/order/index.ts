export { OrderSheet } from './OrderSheet';
