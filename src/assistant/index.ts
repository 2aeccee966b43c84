/** What other screens take from the assistant. */
export { Bubble } from './answer/Bubble';
export { FollowUp } from './ask/FollowUp';
export { type AskRequest, useAskAssistant } from './ask/useAskAssistant';
export { AiCard } from './card/AiCard';
export { AiSection } from './card/AiSection';
export type { ChatAction } from './conversation/types';
export { type Chat, useChat } from './conversation/useChat';
export { ChatInput } from './thread/ChatInput';
export { ChatThread } from './thread/ChatThread';
export { NewChat } from './thread/NewChat';
