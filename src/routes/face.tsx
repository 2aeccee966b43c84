export { ErrorBoundary } from '@/shell/ErrorBoundary';
export { FaceScreen as default } from '@/visits/face';
