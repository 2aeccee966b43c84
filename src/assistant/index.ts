/** What other screens take from the assistant. */
export { Bubble } from './answer/Bubble';
export { FollowUp } from './ask/FollowUp';
export { type AskRequest, useAskAssistant } from './ask/useAskAssistant';
export type { ChatAction } from './conversation/types';
export { type Chat, useChat } from './conversation/useChat';
export { ChatInput } from './thread/ChatInput';
export { ChatThread } from './thread/ChatThread';
export { NewChat } from './thread/NewChat';
