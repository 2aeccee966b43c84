import { useState } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import { fileUrl } from '@/core/client';
import { downloadAuthed } from '@/core/files';
import { num } from '@/core/format';
import { Press } from '@/core/press';
import { errorText } from '@/core/status';
import { Icon, T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import { useToast } from '@/core/toast';

export interface AttachmentFileProps {
  /** A server path. */
  url: string;
  name: string;
  /** In bytes. */
  size?: number | null;
}

/** A file of the server; a press downloads it and hands it on. */
export function AttachmentFile({ url, name, size }: AttachmentFileProps) {
  const { c } = useTheme();
  const toast = useToast();
  const [running, setRunning] = useState(0);

  // A second press isn't held back: the first download may be stuck.
  const download = async () => {
    setRunning((now) => now + 1);
    await downloadAuthed(`${fileUrl(url)}?download=1`, name).catch((error) => toast(errorText(error), 'red'));
    setRunning((now) => now - 1);
  };

  return (
    <Press
      role="button"
      aria-label={name || 'فایل'}
      aria-busy={running > 0}
      onPress={() => void download()}
      style={[
        styles.chip,
        { borderColor: c.line, backgroundColor: c.surface },
        running > 0 && styles.running,
      ]}
    >
      {running > 0 ? (
        <ActivityIndicator size="small" color={c.blue} />
      ) : (
        <Icon name="file-document-outline" size={18} />
      )}
      <T v="small" numberOfLines={1} style={styles.name}>
        {name || 'فایل'}
      </T>
      {size != null && (
        <T v="xs" muted ltr>
          {`${num(Math.max(1, size / 1024))} KB`}
        </T>
      )}
    </Press>
  );
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: space.s2,
    minHeight: space.tap,
    maxWidth: '100%',
    paddingHorizontal: space.s3,
    borderWidth: 1,
    borderRadius: radius.sm,
  },
  running: { opacity: 0.6 },
  name: { flexShrink: 1 },
});
