import { StyleSheet, View } from 'react-native';
import { fileUrl } from '@/core/client';
import { Press } from '@/core/press';
import { Icon, T } from '@/core/text';
import { font, radius, space, useTheme } from '@/core/theme';
import { useToast } from '@/core/toast';
import { openAddress } from '@/platform/open';
import type { SupportLink } from './types';

export function LinkCard({ link }: { link: SupportLink }) {
  const { c } = useTheme();
  const toast = useToast();
  const isVideo = link.kind === 'video';

  const open = () =>
    openAddress(fileUrl(link.url)).catch(() =>
      toast(`${isVideo ? 'ویدیو' : 'راهنما'} باز نشد. اتصال را بررسی کنید.`, 'amber'),
    );

  return (
    <Press
      role="link"
      aria-label={[link.sub, link.title].filter(Boolean).join(': ')}
      onPress={open}
      style={({ pressed }) => [
        styles.card,
        { borderColor: c.line, backgroundColor: pressed ? c.surface2 : c.surface },
      ]}
    >
      <View style={[styles.tile, { backgroundColor: isVideo ? c.accentSoft : c.violetSoft }]}>
        {isVideo ? (
          <Icon name="play-circle" size={22} color={c.accentInk} />
        ) : (
          <Icon name="book-open-page-variant-outline" size={22} color={c.violet} />
        )}
      </View>
      <View style={styles.texts}>
        <T v="small" numberOfLines={2} style={styles.title}>
          {link.title}
        </T>
        {link.sub && (
          <T v="xs" muted numberOfLines={1}>
            {link.sub}
          </T>
        )}
      </View>
      <Icon name="open-in-new" size={18} />
    </Press>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s3,
    minHeight: 52,
    padding: space.s2,
    borderWidth: 1,
    borderRadius: radius.md,
  },
  tile: { width: 40, height: 40, borderRadius: radius.sm, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1 },
  title: { fontFamily: font.medium },
});
