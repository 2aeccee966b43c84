import { router, useNavigation } from 'expo-router';

export interface AskRequest {
  /** One output of the assistant or one record: a kind and an id, such as "visit:17". */
  about: string;
  customer?: string;
  /** Is asked as soon as the conversation is there. */
  q?: string;
}

/** Opens the assistant. */
export function useAskAssistant(): (request: AskRequest) => void {
  const navigation = useNavigation();
  return ({ about, customer, q }) => {
    // a second tap would open it twice, and ask twice
    if (!navigation.isFocused()) return;
    router.push({ pathname: '/chat', params: { about, ...(customer && { customer }), ...(q && { q }) } });
  };
}
