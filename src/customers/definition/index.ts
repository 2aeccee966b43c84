export type { DefineBlock, DefineRequest } from './form';
export { NewCustomerSheet, type NewCustomerSheetProps } from './NewCustomerSheet';
