export { customerName } from './customerName';
export { ErrorLine } from './ErrorLine';
export { FieldInput, type FieldInputProps } from './FieldInput';
export { FieldList, type FieldListProps } from './FieldList';
export { Labelled } from './Labelled';
export { MOST_CHIPS } from './ListPick';
export { NameAdder } from './NameAdder';
export { offeredItems } from './offeredItems';
export { ProductPick, type ProductPickProps } from './ProductPick';
