export type { CustomerHead } from './CustomerHead';
export { type CustomerRef, type CustomerType, type PickedCustomer, refOf, splitRef } from './reference';
