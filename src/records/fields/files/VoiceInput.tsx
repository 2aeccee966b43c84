import { StyleSheet, View } from 'react-native';
import { Button } from '@/core/controls';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { Busy } from '@/core/status';
import { T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import { FailedFiles, RemoveButton } from './FailedFiles';
import { limitOf } from './limitOf';
import { pickVoice } from './pickers';
import { RecordButton } from './RecordButton';
import { RecordingBar } from './RecordingBar';
import { type FilesInputProps, useFieldFiles } from './useFieldFiles';
import { useRecorder } from './useRecorder';
import { VoicePlayer } from './VoicePlayer';

const OFFLINE = 'پیام صوتی فقط با اینترنت فرستاده می‌شود؛ پس از برگشتن اینترنت آن را ضبط کنید.';

/** The voice messages of a field. */
export function VoiceInput(props: FilesInputProps) {
  const { f } = props;
  const { c } = useTheme();
  const limit = limitOf(f, 10);
  const rec = useRecorder((file) => files.add([file]));
  const files = useFieldFiles(props, {
    kind: 'voice',
    limit,
    offline: OFFLINE,
    full: `حداکثر ${fa(limit)} پیام صوتی برای «${f.label || f.key}».`,
    recording: rec.on || rec.starting,
  });
  const { held, isFull, isPicking } = files;
  return (
    <View style={styles.column}>
      {held.map((file, at) => (
        <Row key={file.id}>
          {held.length > 1 && (
            <T v="small" muted>
              {fa(at + 1)}
            </T>
          )}
          {file.url ? (
            <VoicePlayer url={file.url} />
          ) : (
            <T v="small" style={styles.name}>
              {file.name || `پیام صوتی ${fa(file.id)}`}
            </T>
          )}
          <RemoveButton onPress={() => files.remove(file)} />
        </Row>
      ))}
      <FailedFiles files={files} nameOf={() => 'پیام صوتی'} />
      {rec.on ? (
        <View style={[styles.recording, { borderColor: c.red }]}>
          <RecordingBar rec={rec} />
        </View>
      ) : (
        <Row wrap>
          <RecordButton
            rec={{ ...rec, start: () => files.whenOnline(rec.start) }}
            count={held.length}
            main={held.length === 0}
            disabled={isFull || isPicking}
          />
          <Button
            kind="ghost"
            icon="file-music-outline"
            title="انتخاب فایل صوتی"
            disabled={isFull || isPicking}
            onPress={() => files.pick(pickVoice)}
          />
          {files.isUploading && <Busy label="در حال بارگذاری…" />}
        </Row>
      )}
      {held.length > 0 && !rec.on && (
        <T v="xs" muted>
          پس از ثبت، متن پیام‌ها نوشته می‌شود.
        </T>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: space.s2 },
  name: { flex: 1 },
  recording: { padding: space.s2, borderWidth: 1, borderRadius: radius.sm },
});
