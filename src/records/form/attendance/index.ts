export { AttendanceEditor, type AttendanceEditorProps } from './AttendanceEditor';
