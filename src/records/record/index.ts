export { ownValue } from './ownValue';
export { RecordScreen } from './RecordScreen';
export { ReportEditSheet, type ReportEditSheetProps } from './ReportEditSheet';
export type {
  AttendanceRow,
  HoldBody,
  RecordAttendance,
  RecordDetail,
  RecordEdit,
  RecordRights,
} from './types';
export { wholeRecord } from './wholeRecord';
