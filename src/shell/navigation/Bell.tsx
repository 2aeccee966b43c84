import { StyleSheet, View } from 'react-native';
import { fa } from '@/core/format';
import { openPage } from '@/core/navigation';
import { Press } from '@/core/press';
import { type MeSummary, useApi } from '@/core/reads';
import { Icon, T } from '@/core/text';
import { font, space, useTheme } from '@/core/theme';

const styles = StyleSheet.create({
  bell: { paddingHorizontal: space.s3, marginEnd: space.s2 },
  pressed: { opacity: 0.6 },
  // the icon's own dot lies under the bubble then
  mirrored: { transform: [{ scaleX: -1 }] },
  bubble: {
    position: 'absolute',
    top: -4,
    end: space.s1,
    minWidth: 18,
    height: 18,
    borderRadius: 9,
    paddingHorizontal: 4,
    alignItems: 'center',
    justifyContent: 'center',
  },
  count: { fontFamily: font.bold, fontSize: 10, lineHeight: 16 },
});

/** Leads to the notifications, and tells how many are unread. */
export function Bell() {
  const { c } = useTheme();
  const me = useApi<MeSummary>('/me', {}, { staleTime: 30_000, refetchInterval: 60_000 });
  const unread = me.data?.unread_n ?? 0;
  return (
    <Press
      role="button"
      aria-label={unread > 0 ? `اعلان‌ها، ${fa(unread)} خوانده‌نشده` : 'اعلان‌ها'}
      hitSlop={10}
      style={({ pressed }) => [styles.bell, pressed && styles.pressed]}
      onPress={() => openPage('/notifications')}
    >
      <View style={unread > 0 && styles.mirrored}>
        <Icon name={unread > 0 ? 'bell-badge-outline' : 'bell-outline'} size={24} color={c.ink} />
      </View>
      {unread > 0 && (
        <View style={[styles.bubble, { backgroundColor: c.red }]}>
          <T color={c.onRed} maxFontSizeMultiplier={1} style={styles.count}>
            {unread > 99 ? '۹۹+' : fa(unread)}
          </T>
        </View>
      )}
    </Press>
  );
}
