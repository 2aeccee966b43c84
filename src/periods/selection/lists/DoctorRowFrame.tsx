import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { space, useTheme } from '@/core/theme';

interface DoctorRowFrameProps {
  /** Marked to be added or removed. */
  marked?: 'blue' | 'red';
  last: boolean;
  children: ReactNode;
}

/** The lines about one doctor, with a divider to the next. */
export function DoctorRowFrame({ marked, last, children }: DoctorRowFrameProps) {
  const { c, tone } = useTheme();
  return (
    <View
      style={[
        styles.row,
        !last && { borderBottomWidth: 1, borderBottomColor: c.line2 },
        marked && { backgroundColor: tone(marked).bg },
      ]}
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  // the colour of a marked row reaches a little beyond its texts
  row: {
    gap: space.s2,
    paddingVertical: space.s3,
    paddingHorizontal: space.s2,
    marginHorizontal: -space.s2,
  },
});
