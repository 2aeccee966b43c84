import { useState } from 'react';
import { Image, StyleSheet } from 'react-native';
import { useAuthSource } from '@/core/files';
import { Press } from '@/core/press';
import { Sheet } from '@/core/sheets';
import { Icon } from '@/core/text';
import { radius, useTheme } from '@/core/theme';

export interface AttachmentImageProps {
  /** A server path. */
  url: string;
  name: string;
  /** The side of the thumbnail. */
  size?: number;
}

/** A picture of the server, small; a press shows all of it. */
export function AttachmentImage({ url, name, size = 96 }: AttachmentImageProps) {
  const { c } = useTheme();
  const { source } = useAuthSource(url);
  const [open, setOpen] = useState(false);
  return (
    <>
      <Press
        accessibilityRole="imagebutton"
        aria-label={name || 'عکس'}
        disabled={!source}
        onPress={() => setOpen(true)}
        style={[
          styles.frame,
          { width: size, height: size, backgroundColor: c.surface2, borderColor: c.line },
        ]}
      >
        {source ? (
          // decoded at the size of the thumbnail: photos as they are would fill the memory of a cheap phone
          <Image source={source} resizeMode="cover" resizeMethod="resize" style={styles.fill} />
        ) : (
          <Icon name="image-outline" size={24} />
        )}
      </Press>
      <Sheet open={open} onClose={() => setOpen(false)} title={name || 'عکس'}>
        {source && <Image source={source} resizeMode="contain" style={styles.whole} />}
      </Sheet>
    </>
  );
}

const styles = StyleSheet.create({
  frame: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: radius.sm,
  },
  fill: { width: '100%', height: '100%' },
  whole: { width: '100%', aspectRatio: 1 },
});
