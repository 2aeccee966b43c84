import { type RefObject, useRef, useState } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { Button, Field } from '@/core/controls';
import { Row } from '@/core/layout';
import { LONGEST_QUESTION } from '../conversation/turns';

interface ChatInputProps {
  onAsk: (question: string) => void;
  busy?: boolean;
  placeholder: string;
  /** Asking opens another screen, so the keyboard goes. */
  leaves?: boolean;
  /** Keeps what was typed for the field that takes this one's place. */
  typedRef?: RefObject<string>;
}

export function ChatInput({ onAsk, busy = false, placeholder, leaves = false, typedRef }: ChatInputProps) {
  const [text, setText] = useState(() => typedRef?.current ?? '');
  const input = useRef<TextInput>(null);

  const write = (next: string) => {
    setText(next);
    if (typedRef) typedRef.current = next;
  };

  const send = () => {
    if (busy || !text.trim()) return;
    onAsk(text);
    write('');
    if (leaves) input.current?.blur();
    else input.current?.focus();
  };

  return (
    <Row>
      <View style={styles.field}>
        <Field
          ref={input}
          value={text}
          onChangeText={write}
          placeholder={placeholder}
          maxLength={LONGEST_QUESTION}
          returnKeyType="send"
          submitBehavior="submit"
          onSubmitEditing={send}
        />
      </View>
      <View style={styles.send}>
        <Button title="ارسال" kind="primary" busy={busy} disabled={!text.trim()} onPress={send} />
      </View>
    </Row>
  );
}

const styles = StyleSheet.create({
  field: { flex: 1 },
  // room for the spinner, or the field would jump with each question
  send: { minWidth: 96 },
});
