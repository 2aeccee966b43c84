import { type RefObject, useRef, useState } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { Button, Field } from '@/core/controls';
import { Row } from '@/core/layout';
import { T } from '@/core/text';
import { space } from '@/core/theme';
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
          placeholderTextColor="transparent"
          maxLength={LONGEST_QUESTION}
          returnKeyType="send"
          submitBehavior="submit"
          onSubmitEditing={send}
        />
        {!text && (
          <View aria-hidden style={styles.example}>
            <T v="small" muted numberOfLines={2} maxFontSizeMultiplier={1.1}>
              {placeholder}
            </T>
          </View>
        )}
      </View>
      <View style={styles.send}>
        <Button title="ارسال" kind="primary" busy={busy} disabled={!text.trim()} onPress={send} />
      </View>
    </Row>
  );
}

const styles = StyleSheet.create({
  field: { flex: 1 },
  // the field would cut a long example in the middle of a word
  example: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    start: space.s3,
    end: space.s2,
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  // room for the spinner, or the field would jump with each question
  send: { minWidth: 96 },
});
