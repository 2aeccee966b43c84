import { StyleSheet, View } from 'react-native';
import { Row } from '@/core/layout';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { mockFrame } from '../context';

/** What the dashed frames mean. */
export function MockNote() {
  const { c } = useTheme();
  return (
    <Row>
      <View style={[styles.frame, mockFrame(c)]} />
      <T v="small" muted style={styles.text}>
        کادر نقطه‌چین بنفش: داده نمایشی (فروش، نسخه و سهم بازار) تا سامانه پخش و ممیزی نسخه وصل شود.
      </T>
    </Row>
  );
}

const styles = StyleSheet.create({
  frame: { width: 22, height: 14, borderWidth: 1.5, borderRadius: 3 },
  text: { flex: 1 },
});
