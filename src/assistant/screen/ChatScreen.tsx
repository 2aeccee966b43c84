import { useLocalSearchParams, useNavigation } from 'expo-router';
import { useRef } from 'react';
import { readAddress } from './address';
import { ChatPage } from './ChatPage';

const NO_SCOPE = { customer: undefined, rep: undefined, about: undefined, topic: undefined };

/** The assistant. Its address tells what the conversation is about. */
export function ChatScreen() {
  const address = readAddress(useLocalSearchParams());
  const { customer, rep, about, topic } = address;
  const navigation = useNavigation<{ setParams: (params: object) => void }>();
  const typed = useRef('');
  return (
    <ChatPage
      // A late answer must not land under a question about somebody else.
      key={[customer, rep, about, topic].join('|')}
      address={address}
      typedRef={typed}
      // A question that still waits was meant for the conversation before.
      change={(scope) => navigation.setParams({ ...NO_SCOPE, q: undefined, ...scope })}
      setPeriod={(period) => navigation.setParams({ period })}
      forgetQuestion={() => navigation.setParams({ q: undefined })}
    />
  );
}
