export { AiReportsScreen } from './list/AiReportsScreen';
export { AiReportScreen } from './page/AiReportScreen';
