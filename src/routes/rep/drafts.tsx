export { ErrorBoundary } from '@/shell/ErrorBoundary';
export { DraftsScreen as default } from '@/visits/drafts/screen/DraftsScreen';
