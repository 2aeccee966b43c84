import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/core/controls';
import { radius, space, useTheme } from '@/core/theme';

interface RowBoxProps {
  /** Without it the row stays. */
  onRemove: (() => void) | undefined;
  /** Shares the last line with the button that removes the row. */
  last?: ReactNode;
  children: ReactNode;
}

/** One of several things that the rep writes under the same title. */
export function RowBox({ onRemove, last, children }: RowBoxProps) {
  const { c } = useTheme();
  return (
    <View style={[styles.box, { backgroundColor: c.surface2 }]}>
      {children}
      {(last || onRemove) && (
        <View style={styles.line}>
          <View style={styles.last}>{last}</View>
          {onRemove && (
            <View style={styles.remove}>
              <Button small kind="ghost" icon="close" title="حذف" onPress={onRemove} />
            </View>
          )}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { gap: space.s2, padding: space.s3, borderRadius: radius.sm },
  line: { flexDirection: 'row', alignItems: 'flex-start', gap: space.s2 },
  last: { flex: 1 },
  // level with a field beside it
  remove: { minHeight: space.tap, justifyContent: 'center' },
});
