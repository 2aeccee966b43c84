import { StyleSheet, View } from 'react-native';
import { Button, Field } from '@/core/controls';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { Busy } from '@/core/status';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { VoicePlayer } from '@/records/fields/files';
import type { ClipItem } from '@/visits/state';
import { RemoveFile } from './RemoveFile';
import type { ReportPart } from './reportPart';
import { uploadingText } from './uploadingText';
import { WaitingFile } from './WaitingFile';

interface ClipRowProps {
  f: ReportPart;
  clip: ClipItem;
  /** From 1. */
  n: number;
}

/** A voice message, and what was heard in it. */
export function ClipRow({ f, clip, n }: ClipRowProps) {
  const { c } = useTheme();
  const { key, status, error, transcript } = clip;
  const url = status === 'ready' && clip.url;
  const retry = () => f.retry(key);
  return (
    <View style={styles.column}>
      <Row>
        <Icon name="microphone-outline" size={18} />
        <T v="small" bold>{`پیام ${fa(n)}`}</T>
        <View style={styles.state}>
          {status === 'uploading' && <Busy label={uploadingText(clip)} />}
          {status === 'error' && <Button small icon="refresh" title="دوباره" onPress={retry} />}
        </View>
        <RemoveFile
          f={f}
          file={clip}
          title="حذف پیام صوتی"
          message="این پیام صوتی و متن آن حذف می‌شود و برنمی‌گردد."
        />
      </Row>
      {status === 'error' && <T v="small" color={c.red}>{`⚠️ ${error ?? ''}`}</T>}
      {status === 'waiting' && <WaitingFile text="روی گوشی؛ با ویزیت فرستاده می‌شود" send={retry} />}
      {url && (
        <>
          <VoicePlayer url={url} />
          <Field
            multiline
            placeholder="متن این پیام پس از «تحلیل گزارش» اینجا می‌آید؛ قابل اصلاح است."
            value={transcript}
            onChangeText={(text) => f.dispatch({ type: 'transcript', key, text })}
          />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: space.s2 },
  state: { flex: 1, alignItems: 'flex-start' },
});
