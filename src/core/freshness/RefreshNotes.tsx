import { createContext, type ReactNode, useContext, useEffect, useReducer } from 'react';
import { StyleSheet, View } from 'react-native';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';

const NotesContext = createContext<(change: number) => void>(() => {});

/**
 * What stands in it and couldn't be read again stays as it is. The word about that lies over the upper edge, where it
 * moves no button from under the finger and takes no taps.
 */
export function RefreshNotes({ children }: { children: ReactNode }) {
  const { fg, bg } = useTheme().tone('amber');
  const [failed, count] = useReducer((sum: number, change: number) => sum + change, 0);
  return (
    <NotesContext value={count}>
      {children}
      {failed > 0 && (
        <View aria-live="polite" style={[styles.note, { backgroundColor: bg }]}>
          <T v="xs" center color={fg} numberOfLines={1} maxFontSizeMultiplier={1}>
            به‌روز نشد؛ آخرین اطلاعات نمایش داده می‌شود.
          </T>
        </View>
      )}
    </NotesContext>
  );
}

/** Says on its screen, or in its sheet, that what is shown couldn't be read again. */
export function RefreshFailed() {
  const count = useContext(NotesContext);
  useEffect(() => {
    count(1);
    return () => count(-1);
  }, [count]);
  return null;
}

const styles = StyleSheet.create({
  note: { position: 'absolute', top: 0, start: 0, end: 0, pointerEvents: 'none' },
});
