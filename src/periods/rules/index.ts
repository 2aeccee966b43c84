export { GradeFields } from './GradeFields';
export { GradeRulesScreen } from './GradeRulesScreen';
export { readRate } from './readRate';
