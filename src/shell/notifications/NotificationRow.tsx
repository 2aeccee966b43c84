import { StyleSheet, View } from 'react-native';
import { useToday } from '@/core/clock';
import { ago, hm } from '@/core/format';
import { Press } from '@/core/press';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { Notification } from './types';

interface NotificationRowProps {
  row: Notification;
  open: () => void;
  last: boolean;
}

export function NotificationRow({ row, open, last }: NotificationRowProps) {
  const { c } = useTheme();
  const today = useToday();
  const { title, body, link, read_at, created_at } = row;
  return (
    <Press
      role="button"
      onPress={open}
      style={({ pressed }) => [
        styles.row,
        !last && { borderBottomWidth: 1, borderBottomColor: c.line2 },
        pressed && styles.pressed,
      ]}
    >
      <View style={styles.unread}>
        {!read_at && (
          <View role="img" aria-label="خوانده‌نشده" style={[styles.dot, { backgroundColor: c.blue }]} />
        )}
      </View>
      <View style={styles.texts}>
        {title && <T bold={!read_at}>{title}</T>}
        {body && (
          <T v="small" muted numberOfLines={4}>
            {body}
          </T>
        )}
        <T v="xs" muted>
          {`${ago(created_at, today)} ${hm(created_at)}`}
        </T>
      </View>
      {link && <Icon name="chevron-left" size={18} />}
    </Press>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s2,
    minHeight: space.tap,
    paddingVertical: space.s3,
  },
  pressed: { opacity: 0.6 },
  // level with the title
  unread: { width: 10, alignSelf: 'flex-start', paddingTop: 8 },
  dot: { width: 8, height: 8, borderRadius: 4 },
  texts: { flex: 1 },
});
