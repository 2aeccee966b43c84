import { createContext } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '@/core/controls';
import { OverNotice } from '@/core/newest';
import { T } from '@/core/text';
import type { Note } from './useNote';

/** Around a card in a list whose item waits no more: it stays for its note, which then stands in place of the bar. */
export const ItemOver = createContext(false);

/** What was typed about an item that somebody else has decided. */
export function NoteLeft({ note }: { note: Note }) {
  return (
    <View style={styles.column}>
      <OverNotice why="این مورد دیگر منتظر تصمیم شما نیست" />
      <ScrollView nestedScrollEnabled style={styles.text}>
        <T selectable>{note.text}</T>
      </ScrollView>
      <Button small title="بستن" onPress={note.forget} />
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 8 },
  // in a footer a long note would cover the page, and push its button out of view
  text: { flexGrow: 0, maxHeight: 72 },
});
