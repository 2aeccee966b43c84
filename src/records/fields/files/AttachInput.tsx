import { StyleSheet, View } from 'react-native';
import { Button } from '@/core/controls';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { Busy } from '@/core/status';
import { type IconName, T } from '@/core/text';
import { space } from '@/core/theme';
import type { FieldDef } from '@/records/definitions';
import type { HeldFile } from '../types';
import { AttachmentFile } from './AttachmentFile';
import { AttachmentImage } from './AttachmentImage';
import { FailedFiles, RemoveButton } from './FailedFiles';
import { limitOf } from './limitOf';
import { type PickedFile, pickFiles, pickPhotos, takePhoto } from './pickers';
import { type FilesInputProps, useFieldFiles } from './useFieldFiles';

const OFFLINE = 'پیوست فقط با اینترنت فرستاده می‌شود؛ پس از برگشتن اینترنت آن را اضافه کنید.';

const SOURCES: Record<
  'photo' | 'file',
  [title: string, icon: IconName, pick: () => Promise<PickedFile[]>][]
> = {
  photo: [
    ['عکس با دوربین', 'camera-outline', takePhoto],
    ['انتخاب عکس', 'image-outline', pickPhotos],
  ],
  file: [['انتخاب فایل', 'paperclip', pickFiles]],
};

/** The photos or files of a field. */
export function AttachInput(props: FilesInputProps) {
  const { f } = props;
  const limit = limitOf(f, 12);
  const files = useFieldFiles(props, {
    kind: '',
    limit,
    offline: OFFLINE,
    full: `حداکثر ${fa(limit)} پیوست برای «${f.label || f.key}».`,
  });
  return (
    <View style={styles.column}>
      {files.held.length > 0 && (
        <Row wrap style={styles.held}>
          {files.held.map((file) => (
            <View key={file.id} style={styles.file}>
              <Attached file={file} kind={f.kind} />
              <RemoveButton onPress={() => files.remove(file)} />
            </View>
          ))}
        </Row>
      )}
      <FailedFiles files={files} nameOf={({ file }) => file.name} />
      <Row wrap>
        {SOURCES[f.kind === 'photo' ? 'photo' : 'file'].map(([title, icon, picker]) => (
          <Button
            key={title}
            title={title}
            icon={icon}
            disabled={files.isFull || files.isPicking}
            onPress={() => files.pick(picker)}
          />
        ))}
        {files.isUploading && <Busy label="در حال بارگذاری…" />}
      </Row>
    </View>
  );
}

function Attached({ file, kind }: { file: HeldFile; kind: FieldDef['kind'] }) {
  const { id, name, mime, url } = file;
  if (!url) return <T v="small">{name || `پیوست ${fa(id)}`}</T>;
  if (kind === 'photo' || mime.startsWith('image/'))
    return <AttachmentImage url={url} name={name} size={72} />;
  return <AttachmentFile url={url} name={name} />;
}

const styles = StyleSheet.create({
  column: { gap: space.s2 },
  held: { alignItems: 'flex-start', gap: space.s3 },
  file: { maxWidth: '100%', alignItems: 'center' },
});
