export { EditSheet } from './EditSheet';
export { LineGradeChip } from './LineGradeChip';
export { lineName } from './lineName';
