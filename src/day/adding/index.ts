export { AddPlanSheet, type AddPlanSheetProps } from './AddPlanSheet';
