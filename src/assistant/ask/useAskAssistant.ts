import { openPage } from '@/core/navigation';

export interface AskRequest {
  /** One output of the assistant or one record: a kind and an id, such as "visit:17". */
  about: string;
  customer?: string;
  /** Is asked as soon as the conversation is there. */
  q?: string;
}

/** Opens the assistant. */
export const useAskAssistant =
  (): ((request: AskRequest) => void) =>
  ({ about, customer, q }) =>
    openPage({ pathname: '/chat', params: { about, ...(customer && { customer }), ...(q && { q }) } });
