import { useRef, useState } from 'react';
import { Platform, StyleSheet, type TextInput, type TextInputKeyPressEvent, View } from 'react-native';
import { Field } from '@/core/controls';
import { Press } from '@/core/press';
import { Icon } from '@/core/text';
import { space, useTheme } from '@/core/theme';

interface ComposerProps {
  /** False when the text isn't taken. */
  onSend: (text: string) => boolean;
  busy: boolean;
}

export function Composer({ onSend, busy }: ComposerProps) {
  const { c } = useTheme();
  const field = useRef<TextInput>(null);
  const [text, setText] = useState('');
  const ready = !busy && text.trim() !== '';

  const send = () => {
    if (!ready || !onSend(text.trim())) return;
    setText('');
    field.current?.focus();
  };

  // A browser's text area knows no `submitBehavior`.
  const enter = (event: TextInputKeyPressEvent) => {
    if (event.nativeEvent.key !== 'Enter') return;
    event.preventDefault();
    send();
  };

  return (
    <View style={styles.row}>
      <View style={styles.field}>
        <Field
          ref={field}
          multiline
          maxLength={2000}
          placeholder="پرسش، پیشنهاد یا مشکل خود را بنویسید…"
          aria-label="پیام به پشتیبانی"
          enterKeyHint="send"
          submitBehavior="submit"
          onSubmitEditing={send}
          onKeyPress={Platform.OS === 'web' ? enter : undefined}
          value={text}
          onChangeText={setText}
          style={styles.input}
        />
      </View>
      <Press
        role="button"
        aria-label="ارسال"
        disabled={!ready}
        onPress={send}
        style={({ pressed }) => [
          styles.button,
          { backgroundColor: c.blue, opacity: !ready ? 0.4 : pressed ? 0.8 : 1 },
        ]}
      >
        <View style={styles.mirrored}>
          <Icon name="send" color={c.onBlue} />
        </View>
      </Press>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: space.s1 },
  field: { flex: 1 },
  // grows with the text, up to five lines
  input: {
    minHeight: space.tap,
    maxHeight: 136,
    // so much that the placeholder stays in one line on a small phone
    paddingHorizontal: space.s2,
    textAlignVertical: 'center',
    ...Platform.select({ web: { fieldSizing: 'content' } }),
  },
  button: {
    width: space.tap,
    height: space.tap,
    borderRadius: space.tap / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  mirrored: { transform: [{ scaleX: -1 }] },
});
