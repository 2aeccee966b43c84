import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Field } from '@/core/controls';
import { Row } from '@/core/layout';

interface RatingNoteProps {
  /** Takes the trimmed note, which may be empty. */
  send: (note: string) => void;
}

export function RatingNote({ send }: RatingNoteProps) {
  const [text, setText] = useState('');
  const note = text.trim();
  return (
    <Row>
      <View style={styles.field}>
        <Field
          maxLength={300}
          placeholder="چه چیزی درست نبود؟ (اختیاری)"
          value={text}
          onChangeText={setText}
          returnKeyType="send"
          onSubmitEditing={() => send(note)}
        />
      </View>
      <Button small title={note ? 'ارسال' : 'بستن'} onPress={() => send(note)} />
    </Row>
  );
}

const styles = StyleSheet.create({ field: { flex: 1 } });
