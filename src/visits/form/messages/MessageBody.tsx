import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/core/controls';
import { latin, T } from '@/core/text';
import { space } from '@/core/theme';

const LINES = 6;
const LONG = 320;

const isLong = (text: string) => text.length > LONG || text.split('\n').length > LINES;

/** The text of one approved message. */
export function MessageBody({ text }: { text: string }) {
  const [isWhole, setIsWhole] = useState(false);
  const isLatin = !/[\u0600-\u06ff]/.test(text);
  return (
    <View style={styles.body}>
      <T selectable numberOfLines={isLong(text) && !isWhole ? LINES : undefined} style={isLatin && latin}>
        {text}
      </T>
      {isLong(text) && (
        <View style={styles.start}>
          <Button
            small
            kind="ghost"
            title={isWhole ? 'کوتاه‌تر' : 'متن کامل'}
            onPress={() => setIsWhole(!isWhole)}
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ body: { gap: space.s1 }, start: { alignSelf: 'flex-start' } });
