export { ReportDocument } from './ReportDocument';
