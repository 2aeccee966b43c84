export { ProductTable } from './ProductTable';
export { ProvinceTable } from './ProvinceTable';
export { Scorecard } from './Scorecard';
