export {
  ATT_MARKS,
  attendanceBody,
  attendanceIssues,
  attendeesOf,
  cleanAttendees,
  MARK_FA,
} from './attendees';
export { useWorkOutlivesApp } from './away/useWorkOutlivesApp';
export { bodyValues, buildBody } from './body';
export { editedValues, reportEditBody, valuesAfter } from './edits';
export { findingOf } from './findingOf';
export { formFrom, initialForm } from './initialForm';
export { issues } from './issues';
export {
  attendanceAsked,
  doneOffered,
  effectivePlan,
  fieldsAt,
  formMoment,
  needsValues,
  optionalAt,
  shownKeys,
} from './moments';
export { newClientId } from './newClientId';
export { recordLabel } from './recordLabel';
export { sendTitle } from './sendTitle';
export { attendanceOf, headOf, planOf, takesNote } from './steps';
export type {
  AttendanceBody,
  AttendanceCounts,
  Attendee,
  AttendeeRow,
  AttMark,
  Finding,
  FormMoment,
  RecordFormHandle,
  RecordFormOptions,
  RecordFormState,
  RecordPayload,
  Who,
} from './types';
export { type FieldInputs, useFieldInputs } from './useFieldInputs';
export { useFieldNews } from './useFieldNews';
export { useFormOutlivesApp } from './useFormOutlivesApp';
export { useFormType } from './useFormType';
export { useLostAnswer } from './useLostAnswer';
export { useRecordForm } from './useRecordForm';
export { useRefusal } from './useRefusal';
export { ATTACH_OFFLINE, SESSION_ENDED, type SendResult, useSendRecord } from './useSendRecord';
