export { ChatScreen as default } from '@/assistant/screen/ChatScreen';
export { ErrorBoundary } from '@/shell/ErrorBoundary';
