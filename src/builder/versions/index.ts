export { HistorySection } from './HistorySection';
export { PublishSheet } from './PublishSheet';
