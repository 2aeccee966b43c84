import { memo, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { RefreshNotes } from '@/core/freshness';
import { Press } from '@/core/press';
import { Revealing } from '@/core/reveal';
import { Icon, T } from '@/core/text';
import { Ground, space, useTheme } from '@/core/theme';
import type { SheetProps } from './SheetProps';

function Panel({ title, onClose, footer, full = false, scroll = !full, children }: SheetProps) {
  const { c } = useTheme();
  const scroller = useRef<ScrollView>(null);
  return (
    <RefreshNotes>
      <View style={styles.head}>
        <T v="title" role="heading" style={styles.title}>
          {title}
        </T>
        <Press role="button" aria-label="بستن" onPress={onClose} style={styles.close}>
          <Icon name="close" size={22} />
        </Press>
      </View>
      {scroll ? (
        <ScrollView ref={scroller} keyboardShouldPersistTaps="handled" contentContainerStyle={styles.body}>
          <Revealing scroll={scroller}>
            <Ground value="surface">{children}</Ground>
          </Revealing>
        </ScrollView>
      ) : (
        <View style={full ? styles.fill : styles.shrink}>
          <Ground value="surface">{children}</Ground>
        </View>
      )}
      {footer && <View style={[styles.footer, { borderColor: c.line }]}>{footer}</View>}
    </RefreshNotes>
  );
}

/** While the sheet slides away it keeps what it last showed: its owner may already have emptied it. */
export const SheetPanel = memo(Panel, (_, next) => !next.open);

const CLOSE_MARGIN = 12;

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s3,
    padding: space.s4,
    paddingBottom: space.s3,
  },
  title: { flex: 1 },
  close: { padding: CLOSE_MARGIN, margin: -CLOSE_MARGIN },
  body: { gap: space.s3, paddingHorizontal: space.s4, paddingBottom: space.s4 },
  fill: { flex: 1 },
  shrink: { flexShrink: 1 },
  footer: { borderTopWidth: 1, padding: space.s3, paddingHorizontal: space.s4 },
});
