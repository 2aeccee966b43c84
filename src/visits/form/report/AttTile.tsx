import { StyleSheet, View } from 'react-native';
import { Button } from '@/core/controls';
import { Busy } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { AttachmentFile, AttachmentImage } from '@/records/fields/files';
import type { AttItem } from '@/visits/state';
import { RemoveFile } from './RemoveFile';
import type { ReportPart } from './reportPart';
import { uploadingText } from './uploadingText';
import { WaitingFile } from './WaitingFile';

interface AttTileProps {
  f: ReportPart;
  att: AttItem;
}

/** A photo or a paper of the report. */
export function AttTile({ f, att }: AttTileProps) {
  const { key, name } = att;
  return (
    <View style={styles.tile}>
      <State att={att} retry={() => f.retry(key)} />
      <RemoveFile
        f={f}
        file={att}
        title="حذف پیوست"
        message={`«${name}» از این ویزیت حذف می‌شود و برنمی‌گردد.`}
      />
    </View>
  );
}

function State({ att, retry }: { att: AttItem; retry: () => unknown }) {
  const { c } = useTheme();
  const { status, name, error, url, kind, size } = att;
  if (status === 'uploading') return <Busy label={uploadingText(att, name)} />;
  if (status === 'waiting')
    return <WaitingFile text={`${name}: روی گوشی؛ با ویزیت فرستاده می‌شود`} send={retry} />;
  if (status === 'error')
    return (
      <>
        <T v="small" color={c.red}>{`⚠️ ${name}: ${error ?? ''}`}</T>
        <Button small icon="refresh" title="دوباره" onPress={retry} />
      </>
    );
  if (!url) return null;
  return kind === 'image' ? (
    <AttachmentImage url={url} name={name} />
  ) : (
    <AttachmentFile url={url} name={name} size={size} />
  );
}

const styles = StyleSheet.create({
  tile: { maxWidth: '100%', alignItems: 'center', gap: space.s1 },
});
