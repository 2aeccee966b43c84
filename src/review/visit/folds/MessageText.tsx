import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Press } from '@/core/press';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';

const ARABIC = /[\u0600-\u06ff]/;

/** The words of an approved message, cut short until it is pressed. */
export function MessageText({ text }: { text: string }) {
  const { c } = useTheme();
  const [isOpen, setOpen] = useState(false);
  return (
    <Press
      role="button"
      aria-expanded={isOpen}
      onPress={() => setOpen(!isOpen)}
      style={[styles.line, { borderStartColor: c.line }]}
    >
      <T v="small" muted numberOfLines={isOpen ? undefined : 2} ltr={!ARABIC.test(text)}>
        {text}
      </T>
    </Press>
  );
}

const styles = StyleSheet.create({ line: { borderStartWidth: 2, paddingStart: space.s2 } });
