export type {
  AttendanceRow,
  HoldBody,
  RecordAttendance,
  RecordDetail,
  RecordEdit,
  RecordRights,
} from '../RecordDetail';
export { ReportEditSheet, type ReportEditSheetProps } from '../report/ReportEditSheet';
export { ownValue } from './ownValue';
export { RecordScreen } from './RecordScreen';
export { wholeRecord } from './wholeRecord';
